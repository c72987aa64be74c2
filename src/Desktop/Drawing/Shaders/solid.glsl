// What all solid things have in common. Each kind of shading says in seen() what their surface looks like.

in vec3 normal;
in vec4 albedo; // its last part is 0 where the surface glows

uniform vec3 towardsEye;
uniform vec4 tint;
uniform vec4 flash;

out vec4 pixel;

vec3 seen();

void main()
{
#ifdef CHEQUERED
    if (((int(gl_FragCoord.x) + int(gl_FragCoord.y)) & 1) == 0) discard;
#endif
    pixel = vec4(mix(seen(), flash.rgb, flash.a), tint.a);
}
