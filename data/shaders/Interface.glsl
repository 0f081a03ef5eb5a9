// The picture in its colour; white leaves it unchanged.
vec4 Paint() { return Picture() * Tint; }
