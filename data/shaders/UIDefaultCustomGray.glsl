// Like UIDefaultCustom, in grey.
#define KEEPS_ALPHA
vec4 Paint() {
    vec4 picture = Picture();
    return vec4(vec3(Grey(picture.rgb)) * Tint.rgb * 2.0, picture.a * Tint.a);
}
