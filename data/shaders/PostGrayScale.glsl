// The picture in grey; the tint's alpha says how much of it has turned.
#define KEEPS_ALPHA
vec4 Paint() {
    vec4 picture = Picture();
    return vec4(mix(picture.rgb, vec3(Grey(picture.rgb)), Tint.a), picture.a);
}
