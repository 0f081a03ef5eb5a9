// The whole picture dark, with a clear circle around each light. Places are window pixels, ranges world units.
// The keyword that is on tells how many lights count.
#define SHADE
uniform vec4 _LightPos_1, _LightPos_2, _LightPos_3, _LightPos_4, _LightPos_5;
uniform float _LightRange_1, _LightRange_2, _LightRange_3, _LightRange_4, _LightRange_5;
uniform float _COUNT_LIGHT_1, _COUNT_LIGHT_2, _COUNT_LIGHT_3, _COUNT_LIGHT_4, _COUNT_LIGHT_5;

const float CLEAR = 0.45;  // the share of the range that is wholly lit
const vec3 NIGHT = vec3(0.20, 0.31, 0.54);  // turns a stone floor into the night blue of the palette

float Lit(vec4 place, float range) {
    float pixels = max(range * _PixelsPerUnit, 0.001);
    return 1.0 - smoothstep(CLEAR, 1.0, distance(ScreenPos(), place.xy) / pixels);
}

vec4 Paint() {
    float from_5 = _COUNT_LIGHT_5, from_4 = from_5 + _COUNT_LIGHT_4, from_3 = from_4 + _COUNT_LIGHT_3;
    float from_2 = from_3 + _COUNT_LIGHT_2, from_1 = from_2 + _COUNT_LIGHT_1;
    float dark = 1.0;
    if (from_1 > 0.0) dark *= 1.0 - Lit(_LightPos_1, _LightRange_1);
    if (from_2 > 0.0) dark *= 1.0 - Lit(_LightPos_2, _LightRange_2);
    if (from_3 > 0.0) dark *= 1.0 - Lit(_LightPos_3, _LightRange_3);
    if (from_4 > 0.0) dark *= 1.0 - Lit(_LightPos_4, _LightRange_4);
    if (from_5 > 0.0) dark *= 1.0 - Lit(_LightPos_5, _LightRange_5);
    return vec4(mix(vec3(1.0), NIGHT, dark), 1.0);
}
