// The picture in its colour; white leaves it unchanged.
#define KEEPS_ALPHA
#define PLAIN_IN_WHITE
vec4 Paint() { return Picture() * Tint; }
