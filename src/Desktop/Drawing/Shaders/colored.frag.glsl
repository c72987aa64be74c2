#version 330

// All that there is to say lies in the corners already.

in vec4 light;

out vec4 pixel;

void main()
{
#ifdef CHEQUERED
    if (((int(gl_FragCoord.x) + int(gl_FragCoord.y)) & 1) == 0) discard;
#endif
    pixel = light;
}
