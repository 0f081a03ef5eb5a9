// The picture in grey.
#define KEEPS_ALPHA
vec4 Paint() {
    vec4 picture = Picture() * Tint;
    return vec4(vec3(Grey(picture.rgb)), picture.a);
}
