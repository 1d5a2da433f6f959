// A picture in the world. Its colours are already those for the eye, multiplied by their alpha.
value vec4 _Color = vec4(1, 1, 1, 1);
picture _Main;

#ifdef VERTEX
out vec3 vPoint;

void main()
{
    vec3 world = placed(aPosition);
    vPoint = vec3(aPoint, fogAt(world));
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec3 vPoint;
out vec4 pixel;

void main()
{
    vec4 c = texture(_Main, vPoint.xy) * vec4(gamma(_Color.rgb) * _Color.a, _Color.a);
    pixel = vec4(mix(c.rgb, gamma(uFogColor) * c.a, vPoint.z), c.a);
}
#endif
