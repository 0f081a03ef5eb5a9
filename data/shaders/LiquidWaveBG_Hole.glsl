// The picture drifts and ripples around a round, soft hole. Its place and size are in window pixels.
#define SOFT
uniform vec4 _HolePos;
uniform float _HoleSize;

const float RIM = 0.45;  // the share of the hole's size in which it closes

vec4 Paint() {
    vec4 picture = Drifting() * Tint;
    float away = distance(ScreenPos(), _HolePos.xy) / max(_HoleSize, 1.0);
    return vec4(picture.rgb, picture.a * smoothstep(1.0 - RIM, 1.0, away));
}
