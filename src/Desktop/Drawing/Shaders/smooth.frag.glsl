#version 330

// Edge smoothing in one pass: four samples find the edge, two more blend along it.

in vec2 place;

uniform sampler2D picture;
uniform vec2 pixelSize;

out vec4 pixel;

float brightness(vec2 corner)
{
    return dot(texture(picture, place + corner * pixelSize).rgb, vec3(0.30, 0.59, 0.11));
}

void main()
{
    float a = brightness(vec2(-0.5, -0.5));
    float b = brightness(vec2(0.5, -0.5));
    float c = brightness(vec2(-0.5, 0.5));
    float d = brightness(vec2(0.5, 0.5));
    float contrast = max(max(a, b), max(c, d)) - min(min(a, b), min(c, d));

    vec2 along = vec2((c + d) - (a + b), (a + c) - (b + d));
    along /= max(max(abs(along.x), abs(along.y)), 0.001);
    vec2 offset = along * pixelSize * 0.75;

    vec3 sharp = texture(picture, place).rgb;
    vec3 blended = (texture(picture, place + offset).rgb + texture(picture, place - offset).rgb) / 2.0;
    pixel = vec4(mix(sharp, blended, smoothstep(0.035, 0.10, contrast)), 1.0);
}
