// The picture as it is, for tiles and for whole pictures. Leaving out the tint makes it the cheapest of all.
vec4 Paint() { return Picture(); }
