#version 330

layout(location = 0) in vec3 position;

uniform mat4 viewProjection;
uniform vec4 area; // corner and size

out vec2 place;

void main()
{
    place = (position.xz - area.xy) / area.zw;
    gl_Position = vec4(position, 1.0) * viewProjection;
}
