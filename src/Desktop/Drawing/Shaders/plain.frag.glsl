#version 330

in vec4 albedo;

uniform vec4 tint;
uniform vec4 flash;

out vec4 pixel;

void main()
{
#ifdef CHEQUERED
    if (((int(gl_FragCoord.x) + int(gl_FragCoord.y)) & 1) == 0) discard;
#endif
    pixel = vec4(mix(albedo.rgb * tint.rgb, flash.rgb, flash.a), tint.a);
}
