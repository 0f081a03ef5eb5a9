// The picture drifts slowly and ripples. It thins out towards its edges, so that no rectangle shows on the map.
const float EDGE = 0.12;  // the share of its width and height in which it does

vec4 Paint() {
    vec4 picture = Drifting() * Tint;
    vec2 inside = smoothstep(0.0, EDGE, min(TexCoord, 1.0 - TexCoord));
    return vec4(picture.rgb, picture.a * inside.x * inside.y);
}
