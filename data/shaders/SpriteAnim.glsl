// The picture's colour, moved towards `_Tint` by its alpha. The picture keeps its own alpha.
#define KEEPS_ALPHA
uniform vec4 _Tint;

vec4 Paint() {
    vec4 picture = Picture() * Tint;
    return vec4(mix(picture.rgb, _Tint.rgb, _Tint.a), picture.a);
}
