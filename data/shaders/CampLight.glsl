// A picture at a camp fire: near the light its colour, darker away from it.
// The place is in window pixels from the lower left. `_LightFalloff` is 1 / the square of its reach in pixels.
#define KEEPS_ALPHA
uniform vec2 _LightPosition;
uniform float _LightFalloff;
uniform vec4 _LightColor;

const vec3 NIGHT = vec3(0.30, 0.32, 0.45);

vec4 Paint() {
    vec4 picture = Picture() * Tint;
    vec2 away = ScreenPos() - _LightPosition;
    vec3 shine = mix(NIGHT, _LightColor.rgb * 1.15, exp(-dot(away, away) * _LightFalloff));
    return vec4(picture.rgb * shine, picture.a);
}
