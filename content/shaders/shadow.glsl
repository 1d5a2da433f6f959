// Soft ovals on the ground, brown rather than black. Four share a copy: the middle of each, and its radius.
value vec4 _First = vec4(0, 0, 0, 0);
value vec4 _Second = vec4(0, 0, 0, 0);
value vec4 _Third = vec4(0, 0, 0, 0);
value vec4 _Fourth = vec4(0, 0, 0, 0);

#ifdef VERTEX
out vec2 vPoint;

void main()
{
    vPoint = aPoint;
    vec4 oval = aPosition.y < 0.5 ? _First : aPosition.y < 1.5 ? _Second : aPosition.y < 2.5 ? _Third : _Fourth;
    gl_Position = uView * vec4(oval.xyz + oval.w * placed(vec3(aPosition.x, 0.0, aPosition.z)), 1.0);
}
#else
in vec2 vPoint;
out vec4 pixel;

void main()
{
    float a = uAir.z * clamp((1.0 - dot(vPoint, vPoint)) * 1.8, 0.0, 1.0);
    pixel = vec4(vec3(0.36, 0.19, 0.08) * a, a);
}
#endif
