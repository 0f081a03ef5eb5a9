// The picture in its colour; white leaves it unchanged.
#define KEEPS_ALPHA
vec4 Paint() { return Picture() * Tint; }
