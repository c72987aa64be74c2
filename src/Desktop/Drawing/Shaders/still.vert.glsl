#version 330

layout(location = 0) in vec3 position;
layout(location = 2) in vec4 normalAndBone;
layout(location = 3) in vec4 color;

uniform vec4 bones[3]; // the columns of the thing's own place
uniform mat4 viewProjection;
uniform mat4 toLight;

out vec3 place;
out vec3 normal;
out vec4 albedo;
out vec3 inLight;

void main()
{
    vec4 at = vec4(position, 1.0);
    place = vec3(dot(at, bones[0]), dot(at, bones[1]), dot(at, bones[2]));
    normal = vec3(
        dot(normalAndBone.xyz, bones[0].xyz), dot(normalAndBone.xyz, bones[1].xyz), dot(normalAndBone.xyz, bones[2].xyz));
    albedo = color;
    inLight = (vec4(place, 1.0) * toLight).xyz * 0.5 + 0.5;
    gl_Position = vec4(place, 1.0) * viewProjection;
}
