// A cover that spreads by the brightness of its mask. `_Range` is 1 - coverage.
// A white mask covers evenly, by exactly the coverage. It is drawn over everything, so it has to be cheap: painted for
// every pixel of the window, it would cost more than the picture below.
#define SOFT
uniform float _Range;
uniform sampler2D _MaskTex;

vec4 Paint() {
    float mask = texture(_MaskTex, TexCoord).r;
    float cover = clamp((mask - _Range) / max(mask, 0.01), 0.0, 1.0);
    return vec4(Tint.rgb, Tint.a * cover);
}
