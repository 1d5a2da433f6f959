// The rock of the dig game: laid like rounded bricks, so that nobody takes it for sand.
value vec4 _Stone = vec4(0.3, 0.3, 0.4, 1);

#ifdef VERTEX
out vec2 vPlace;
out vec3 vNormal;

void main()
{
    vec3 world = placed(aPosition);
    vPlace = world.xy;
    vNormal = turned(aNormal.xyz);
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec2 vPlace;
in vec3 vNormal;
out vec4 pixel;

void main()
{
    const vec2 size = vec2(0.95, 0.6);
    vec2 p = vPlace / size;
    p.x += 0.5 * floor(p.y) + 0.2;
    vec2 inBrick = (fract(p) - 0.5) * size;
    float edge = length(max(abs(inBrick) - size / 2.0 + 0.16, 0.0)) - 0.135;
    float tone = 0.92 + 0.2 * fract(dot(floor(p), vec2(0.618, 0.377))) + 0.5 * inBrick.y * smoothstep(-0.1, 0.0, edge);
    vec3 normal = normalize(vNormal);
    tone = mix(tone, 0.66, smoothstep(-0.012, 0.012, edge));
    tone = mix(0.9, tone, normal.z * normal.z) * (1.0 + 0.2 * normal.x + 0.45 * normal.y);
    // The walls darken away from the sand, which is 10 m wide.
    tone *= 1.0 - 0.5 * smoothstep(5.5, 19.0, abs(vPlace.x));
    pixel = vec4(gamma(_Stone.rgb * tone), 1.0);
}
#endif
