// The picture in twice its colour, so that grey 0.5 is neutral.
#define KEEPS_ALPHA
vec4 Paint() {
    vec4 picture = Picture();
    return vec4(picture.rgb * Tint.rgb * 2.0, picture.a * Tint.a);
}
