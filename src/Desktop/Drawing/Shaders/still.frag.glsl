#version 330

// Moonlight in three steps with cast shadows, warm lamps on top, and teal air in the distance.

const int LAMPS = 5;

const vec3 SHADE = vec3(0.09, 0.15, 0.22);
const vec3 HALF_LIGHT = vec3(0.21, 0.28, 0.35);
const vec3 LIGHT = vec3(0.47, 0.50, 0.52);
const vec3 AIR = vec3(0.05, 0.12, 0.17);
const float AIR_START = 9.0;
const float AIR_DEPTH = 8.0;
const float AIR_STRENGTH = 0.52;

in vec3 place;
in vec3 normal;
in vec4 albedo;
in vec3 inLight;

uniform vec3 eye;
uniform vec3 key;
uniform vec4 lamps[2 * LAMPS]; // first all places, then all colours
uniform sampler2D shadows;

out vec4 pixel;

float litShare(float towardsKey)
{
    float slack = 0.0012 + 0.003 * (1.0 - max(towardsKey, 0.0));
    vec2 texel = 1.0 / vec2(textureSize(shadows, 0));
    float share = 0.0;
    for (int x = 0; x < 2; x++)
    {
        for (int y = 0; y < 2; y++)
        {
            vec2 tap = inLight.xy + (vec2(x, y) - 0.5) * 2.0 * texel;
            share += texture(shadows, tap).r + slack < inLight.z ? 0.0 : 0.25;
        }
    }
    return share;
}

void main()
{
    vec3 n = normalize(normal);
    float towardsKey = dot(n, key);
    float lit = min(towardsKey * 0.5 + 0.5, 0.3 + 0.7 * litShare(towardsKey));
    vec3 light = mix(SHADE, HALF_LIGHT, smoothstep(0.34, 0.50, lit));
    light = mix(light, LIGHT, smoothstep(0.64, 0.80, lit));
    for (int i = 0; i < LAMPS; i++)
    {
        vec3 way = lamps[i].xyz - place;
        float squared = dot(way, way);
        float facing = max(dot(n, way * inversesqrt(squared)) * 0.7 + 0.3, 0.0);
        light += 2.0 * lamps[LAMPS + i].rgb * facing / (1.0 + squared * 0.38);
    }
    vec3 seen = mix(albedo.rgb * 1.1, albedo.rgb * light, step(0.5, albedo.a));
    float air = clamp((length(place - eye) - AIR_START) / AIR_DEPTH, 0.0, 1.0);
    pixel = vec4(mix(seen, AIR, air * AIR_STRENGTH), 1.0);
}
