// A picture at a camp fire: near the light its colour, darker away from it. With `_LightOff` 0 it is as drawn.
// The place is in window pixels from the upper left, the power in pixels.
#define KEEPS_ALPHA
uniform float _LightOff, _LightPower, _LightAttenuation;
uniform vec4 _LightPosition, _LightColor;

const vec3 NIGHT = vec3(0.30, 0.32, 0.45);

vec4 Paint() {
    vec4 picture = Picture() * Tint;
    if (_LightOff < 0.5) return picture;
    vec2 light = vec2(_LightPosition.x, _ScreenSize.y - _LightPosition.y);
    float soft = mix(1.0, 1.6, clamp(_LightAttenuation / 100.0, 0.0, 1.0));  // 1 is a sharp pool, 100 a wide one
    float away = distance(ScreenPos(), light) / max(_LightPower * soft, 1.0);
    vec3 shine = mix(NIGHT, _LightColor.rgb * 1.15, exp(-away * away));
    return vec4(picture.rgb * shine, picture.a);
}
