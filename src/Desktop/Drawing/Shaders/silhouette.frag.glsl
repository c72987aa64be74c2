#version 330
#include solid

// How zombies see things: the body is nearly black, the rim says everything.

uniform float bodyStrength;
uniform float rimStrength;

vec3 seen()
{
    vec3 n = normalize(normal);
    float grazing = 1.0 - max(dot(n, towardsEye), 0.0);
    float rim = 0.25 * smoothstep(0.15, 0.50, grazing) + 0.75 * smoothstep(0.45, 0.80, grazing);
    vec3 body = (tint.rgb * (0.55 + 0.45 * n.y) + albedo.rgb * 0.5) * bodyStrength;
    return mix(tint.rgb * 1.1, body + tint.rgb * rimStrength * rim, step(0.5, albedo.a));
}
