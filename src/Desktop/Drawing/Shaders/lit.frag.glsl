#version 330
#include solid

// Key light and lamps in three steps each, soft fill from sky and ground, and a stepped rim.

uniform vec3 towardsKey;
uniform vec3 keyColor;
uniform vec3 skyColor;
uniform vec3 groundColor;
uniform vec3 rimColor;
uniform vec3 towardsLamp;
uniform vec3 lampColor;

vec3 seen()
{
    vec3 n = normalize(normal);
    vec3 color = albedo.rgb * tint.rgb;
    float facing = max(dot(n, towardsEye), 0.0);

    float toKey = dot(n, towardsKey);
    float key = 0.45 * smoothstep(-0.12, -0.02, toKey) + 0.55 * smoothstep(0.44, 0.54, toKey);
    float toLamp = dot(n, towardsLamp);
    float lamp = 0.55 * smoothstep(-0.10, 0.02, toLamp) + 0.45 * smoothstep(0.50, 0.60, toLamp);
    float rim = smoothstep(0.52, 0.74, 1.0 - facing) * smoothstep(-0.35, 0.35, n.y + 0.25 * toKey);

    vec3 light = mix(groundColor, skyColor, n.y * 0.5 + 0.5) + keyColor * key + lampColor * lamp;
    vec3 lit = color * light + rimColor * rim * (0.35 + 0.65 * color);
    vec3 glowing = color * (0.62 + 0.62 * facing);
    return mix(glowing, lit, step(0.5, albedo.a));
}
