#version 330

// The floor's own picture, darkened.

in vec2 place;

uniform sampler2D picture;
uniform vec4 tint;

out vec4 pixel;

const vec3 SHADE = vec3(0.30, 0.40, 0.52);

void main()
{
    if (clamp(place, 0.0, 1.0) != place) discard; // beside the floor
    pixel = vec4(texture(picture, place).rgb * mix(SHADE, vec3(1.0), tint.rgb), 1.0);
}
