#version 330

// Flattens a thing along the light onto the floor.

layout(location = 0) in vec3 position;
layout(location = 2) in vec4 normalAndBone;

uniform vec4 bones[39];
uniform mat4 viewProjection;
uniform vec3 direction;
uniform float floorHeight;
uniform vec4 area; // the floor's corner and size

out vec2 place;

void main()
{
    int bone = int(normalAndBone.w * 32767.0 + 0.5) * 3;
    vec4 at = vec4(position, 1.0);
    vec3 world = vec3(dot(at, bones[bone]), dot(at, bones[bone + 1]), dot(at, bones[bone + 2]));
    world -= direction * max(world.y - floorHeight, 0.0) / direction.y;
    place = (world.xz - area.xy) / area.zw;
    gl_Position = vec4(world, 1.0) * viewProjection;
}
