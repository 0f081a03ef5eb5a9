// The whole picture dark, with a clear circle around each light. Places are window pixels, ranges world units.
// The keyword that is on tells how many lights count.
#define SHADE
uniform vec4 _LightPos_1, _LightPos_2, _LightPos_3, _LightPos_4, _LightPos_5;
uniform float _LightRange_1, _LightRange_2, _LightRange_3, _LightRange_4, _LightRange_5;
uniform float _COUNT_LIGHT_1, _COUNT_LIGHT_2, _COUNT_LIGHT_3, _COUNT_LIGHT_4, _COUNT_LIGHT_5;

const float CLEAR = 0.45;  // the share of the range that is wholly lit
const vec3 NIGHT = vec3(0.20, 0.31, 0.54);  // turns a stone floor into the night blue of the palette

/// Returns the share of the darkness that a light leaves. `on` is 0 or 1. An `if` in its place would make some drivers
/// compile the shader anew whenever the number of lights changes.
float Left(float on, vec4 place, float range) {
    float pixels = max(range * _PixelsPerUnit, 0.001);
    return max(1.0 - on, smoothstep(CLEAR, 1.0, distance(ScreenPos(), place.xy) / pixels));
}

vec4 Paint() {
    float from_5 = _COUNT_LIGHT_5, from_4 = from_5 + _COUNT_LIGHT_4, from_3 = from_4 + _COUNT_LIGHT_3;
    float from_2 = from_3 + _COUNT_LIGHT_2, from_1 = from_2 + _COUNT_LIGHT_1;
    float dark = Left(from_1, _LightPos_1, _LightRange_1) * Left(from_2, _LightPos_2, _LightRange_2) *
                 Left(from_3, _LightPos_3, _LightRange_3) * Left(from_4, _LightPos_4, _LightRange_4) *
                 Left(from_5, _LightPos_5, _LightRange_5);
    return vec4(mix(vec3(1.0), NIGHT, dark), 1.0);
}
