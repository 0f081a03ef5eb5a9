// The picture drifts slowly and ripples. It thins out towards a rounded, wavering border, so that no rectangle shows on
// the map.
#define SOFT
const float CORE = 0.45;  // the share of the way from the middle to the edge in which it is dense

vec4 Paint() {
    vec4 picture = Drifting() * Tint;
    vec2 place = abs(TexCoord * 2.0 - 1.0);
    float away = pow(dot(place * place, place), 1.0 / 3.0);
    float waver = 0.06 * (2.0 + sin(TexCoord.y * 23.0 + _Time * 0.5) + sin(TexCoord.x * 17.0 - _Time * 0.4));
    return vec4(picture.rgb, picture.a * (1.0 - smoothstep(CORE, 1.0, away * (1.0 + waver))));
}
