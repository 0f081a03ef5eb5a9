// The plain picture.
#define KEEPS_ALPHA
#define PLAIN_IN_WHITE
vec4 Paint() { return Picture() * Tint; }
