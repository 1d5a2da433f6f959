// A plain band with soft edges.
value vec4 _Color = vec4(1, 1, 1, 1);

#ifdef VERTEX
out float vSide;

void main()
{
    vSide = aPoint.y * 2.0 - 1.0;
    gl_Position = uView * vec4(placed(aPosition), 1.0);
}
#else
in float vSide;
out vec4 pixel;

void main()
{
    float a = _Color.a * clamp((1.0 - abs(vSide)) * 6.0, 0.0, 1.0);
    pixel = vec4(gamma(_Color.rgb) * a, a);
}
#endif
