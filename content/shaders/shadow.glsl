// A soft oval on the ground, brown rather than black.
#ifdef VERTEX
out vec2 vPoint;

void main()
{
    vPoint = aPoint;
    gl_Position = uView * vec4(placed(aPosition), 1.0);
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
