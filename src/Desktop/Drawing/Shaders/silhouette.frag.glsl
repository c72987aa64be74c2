#version 330

// How zombies see things: the body is nearly black, the rim says everything.

in vec3 normal;
in vec4 albedo;

uniform vec3 towardsEye;
uniform vec4 tint;
uniform vec4 flash;
uniform float bodyStrength;
uniform float rimStrength;

out vec4 pixel;

void main()
{
#ifdef CHEQUERED
    if (((int(gl_FragCoord.x) + int(gl_FragCoord.y)) & 1) == 0) discard;
#endif
    vec3 n = normalize(normal);
    float grazing = 1.0 - max(dot(n, towardsEye), 0.0);
    float rim = 0.25 * smoothstep(0.15, 0.50, grazing) + 0.75 * smoothstep(0.45, 0.80, grazing);
    vec3 body = (tint.rgb * (0.55 + 0.45 * n.y) + albedo.rgb * 0.5) * bodyStrength;
    vec3 seen = mix(tint.rgb * 1.1, body + tint.rgb * rimStrength * rim, step(0.5, albedo.a));
    pixel = vec4(mix(seen, flash.rgb, flash.a), tint.a);
}
