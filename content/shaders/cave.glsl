// The back of the sand's hollows, on which the sand throws its shadow.
value vec4 _Hollow = vec4(0.5, 0.2, 0.1, 1);
value vec4 _MapArea = vec4(0, 0, 1, 1);   // as in sand.glsl
picture _Hollows;

#ifdef VERTEX
out vec2 vPlace;

void main()
{
    vec3 world = placed(aPosition);
    vPlace = world.xy;
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec2 vPlace;
out vec4 pixel;

float fromHollow(vec2 p) { return textureLod(_Hollows, (p - _MapArea.xy) * _MapArea.zw, 0.0).r * 2.0 - 1.0; }

void main()
{
    float shadow = smoothstep(-0.16, 0.12, fromHollow(vPlace + vec2(0.24, 0.4)));
    float corner = smoothstep(-0.75, 0.1, fromHollow(vPlace));
    pixel = vec4(gamma(_Hollow.rgb * (1.0 - 0.36 * shadow) * (1.0 - 0.24 * corner)), 1.0);
}
#endif
