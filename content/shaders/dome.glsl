// A shield: clear where one looks through it, bright at its rim, laid in panes like a wall of bricks.
value float _InvertedYMask = 0;
value float _OpacityController = 1;
value float _TextureOpacity = 0;

#ifdef VERTEX
out vec4 vDome;   // around, up, rim, glint

void main()
{
    vec3 world = placed(aPosition);
    vec3 normal = normalize(aPosition / vec3(length(aRow0.xyz), length(aRow1.xyz), length(aRow2.xyz)));
    float rim = 1.0 - abs(dot(normal, normalize(uEye - world)));
    float glint = pow(0.5 + 0.5 * sin(aPoint.y * 5.0 + aPosition.x * 2.0 - uAir.x * 1.3), 10.0);
    vDome = vec4(aPoint, rim * rim * rim, glint);
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec4 vDome;
out vec4 pixel;

void main()
{
    float below = (1.0 - _InvertedYMask) * 1.08 - vDome.y;
    if (below < 0.0) discard;
    float row = vDome.y * 9.0;
    vec2 pane = abs(fract(vec2(vDome.x * 20.0 + 0.5 * floor(row), row)) - 0.5);
    float joint = max(smoothstep(0.47, 0.495, pane.x) * step(row, 8.0), smoothstep(0.455, 0.49, pane.y));
    float edge = 1.0 - smoothstep(0.0, 0.07, below) + 1.0 - smoothstep(0.0, 0.025, vDome.y);
    float light = 0.012 + 0.5 * vDome.z + 0.45 * edge + joint * (0.3 * vDome.z + 0.09 * vDome.w + 0.6 * _TextureOpacity) + 0.22 * _TextureOpacity;
    float alpha = min(light, 0.85) * _OpacityController;
    pixel = vec4(mix(vec3(0.45, 0.8, 1.0), vec3(0.93, 1.0, 1.0), min(light * 1.8, 1.0)) * alpha, alpha);
}
#endif
