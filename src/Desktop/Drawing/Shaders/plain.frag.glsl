#version 330
#include solid

vec3 seen()
{
    return albedo.rgb * tint.rgb;
}
