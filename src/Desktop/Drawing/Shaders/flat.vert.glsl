#version 330

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 source;
layout(location = 2) in vec4 color;

uniform vec2 windowSize;
uniform sampler2D picture;

out vec2 place;
out vec4 tint;

void main()
{
    place = source / vec2(textureSize(picture, 0));
    tint = color;
    gl_Position = vec4(position / windowSize * vec2(2.0, -2.0) + vec2(-1.0, 1.0), 0.0, 1.0);
}
