// A cover that spreads by the brightness of its mask. `_Range` is 1 - coverage.
// A white mask covers evenly, by exactly the coverage.
uniform float _Range;
uniform sampler2D _MaskTex;

vec4 Paint() {
    float mask = texture(_MaskTex, TexCoord).r;
    float cover = clamp((mask - _Range) / max(mask, 0.01), 0.0, 1.0);
    return vec4(Tint.rgb, Tint.a * cover);
}
