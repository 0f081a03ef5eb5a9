// A soft dark sprite that ends at `_FixedPos`, measured along `_Vector`. It is `_Length` long in the world,
// counted back from there; with length 0 it ends at the foot.
uniform float _Length;
uniform vec4 _Vector, _FixedPos;

const float SOFT = 0.3;  // the share of the length in which it fades out
const float DARKNESS = 0.55;

vec4 Paint() {
    float left = dot(_FixedPos.xy - World, _Vector.xy);
    float shown = _Length > 0.0 ? clamp(left / (_Length * SOFT), 0.0, 1.0) : 0.0;
    return vec4(0.18, 0.12, 0.09, Picture().a * Tint.a * shown * DARKNESS);
}
