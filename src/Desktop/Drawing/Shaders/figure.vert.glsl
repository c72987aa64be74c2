#version 330

// Places each corner with its bone. A point stands left of a matrix, as in the rest of the game.

layout(location = 0) in vec3 position;
layout(location = 2) in vec4 normalAndBone;
layout(location = 3) in vec4 color;

uniform vec4 bones[39]; // the three columns of each
uniform mat4 viewProjection;

out vec3 normal;
out vec4 albedo;

void main()
{
    int bone = int(normalAndBone.w * 32767.0 + 0.5) * 3;
    vec4 x = bones[bone], y = bones[bone + 1], z = bones[bone + 2];
    vec4 at = vec4(position, 1.0);
    normal = vec3(dot(normalAndBone.xyz, x.xyz), dot(normalAndBone.xyz, y.xyz), dot(normalAndBone.xyz, z.xyz));
    albedo = color;
    gl_Position = vec4(dot(at, x), dot(at, y), dot(at, z), 1.0) * viewProjection;
}
