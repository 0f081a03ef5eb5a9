// The plain picture.
#define KEEPS_ALPHA
vec4 Paint() { return Picture() * Tint; }
