#version 330

// The baked picture of the floor, darkened where the shadow mask is. The mask covers the screen. An OPEN floor has no shadows.

in vec2 place;
in vec4 onScreen;

uniform sampler2D picture;
uniform sampler2D shadows;

out vec4 pixel;

const vec3 SHADE = vec3(0.30, 0.40, 0.52);

void main()
{
#ifdef OPEN
    pixel = texture(picture, place);
#else
    vec3 open = texture(shadows, onScreen.xy / onScreen.w * 0.5 + 0.5).rgb;
    pixel = vec4(texture(picture, place).rgb * mix(SHADE, vec3(1.0), open), 1.0);
#endif
}
