#version 330

layout(location = 0) in vec3 position;
layout(location = 3) in vec4 color;

uniform mat4 viewProjection;

out vec4 light;

void main()
{
    light = color;
    gl_Position = vec4(position, 1.0) * viewProjection;
}
