// Where an ultimate will strike: a shape with a bright rim, and stripes that run through it.
value vec4 _Color = vec4(1, 1, 1, 1);
value vec4 _Shape = vec4(1, 1, 1, 0);   // half its width and half its length in metres, and the radius of its corners
value float _Time = 0;
value float _Fade = 0;                  // 1 hides all
value float _FadeArea = 1;              // 0 leaves only the rim

#ifdef VERTEX
out vec2 vPoint;

void main()
{
    vPoint = aPoint * _Shape.xy;
    gl_Position = uView * vec4(placed(aPosition), 1.0);
    // It shines through the crowd that stands on it.
    gl_Position.z = -0.9 * gl_Position.w;
}
#else
in vec2 vPoint;
out vec4 pixel;

void main()
{
    vec2 q = abs(vPoint) - _Shape.xy + _Shape.z;
    float inside = _Shape.z - length(max(q, 0.0)) - min(max(q.x, q.y), 0.0);
    // Rings close in on the middle of a disc; arrows run up anything else.
    float along = _Shape.x == _Shape.y ? -length(vPoint) : vPoint.y + abs(vPoint.x) * 0.7;
    float stripe = smoothstep(0.3, 0.45, sin(along * 2.6 - _Time * 7.0));
    float rim = 1.0 - smoothstep(0.2, 0.25, inside), band = 1.0 - smoothstep(0.42, 0.47, inside);
    float a = max(band, (0.24 + 0.22 * stripe) * _FadeArea) * smoothstep(0.0, 0.05, inside) * (1.0 - _Fade);
    pixel = vec4(mix(gamma(_Color.rgb), vec3(1.0), rim) * a, a);
}
#endif
