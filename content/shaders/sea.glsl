// The open sea up to the horizon and the sky above it, on one triangle that fills the picture.
value vec4 _Sea = vec4(0.020, 0.520, 0.790, 1);
value vec4 _Shallow = vec4(0.070, 0.740, 0.990, 1);
value float _Level = -3;
value float _Kind = 0;   // 0 water, 1 sand, 2 grass, 3 the night sky, 4 the sky by day

#ifdef VERTEX
out vec3 vRay;

void main()
{
    vec4 far = uBack * vec4(aPosition.xy, 1.0, 1.0);
    vRay = far.xyz / far.w - uEye;
    gl_Position = vec4(aPosition.xy, 1.0, 1.0);
}
#else
in vec3 vRay;
out vec4 pixel;

// Thin crests that come and go, one in each field of the sea.
float crest(vec2 p)
{
    vec2 field = vec2(9.0, 4.0), cell = floor(p / field), q = p - (cell + 0.5) * field;
    float luck = fract(sin(dot(cell, vec2(12.99, 78.23))) * 43758.5);
    float life = fract(uAir.x * 0.11 + luck * 7.0), reach = 1.6 * sin(life * 3.1416) * (0.5 + luck);
    q += vec2(luck * 4.0 - 2.0, 0.35 * cos(q.x * 1.3 + luck * 9.0) + luck * 2.0 - 1.0 + life * 0.6);
    return clamp((reach - abs(q.x)) * 3.0, 0.0, 1.0) * clamp(1.4 - abs(q.y) * 18.0, 0.0, 1.0);
}

// One star in each field, which twinkles.
float star(vec2 p)
{
    vec2 cell = floor(p / 2.6), luck = fract(sin(vec2(dot(cell, vec2(12.99, 78.23)), dot(cell, vec2(39.35, 11.14)))) * 43758.5);
    float size = (0.05 + 0.13 * luck.x * luck.y) * (1.0 + 0.3 * sin(uAir.x * 3.0 + luck.x * 40.0));
    return clamp((size - distance(p, (cell + 0.15 + 0.7 * luck) * 2.6)) * 20.0, 0.0, 1.0);
}

// What lies on the ground's colour: more light, or less.
vec3 marked(vec3 c, vec2 p)
{
    if (_Kind < 0.5)
        return c + 0.8 * crest(p);
    if (_Kind < 1.5)
        return c * (0.86 + 0.2 * smoothstep(0.0, 0.9, fract(p.y * 0.3 + 0.35 * sin(p.x * 0.7 + sin(p.y * 0.2) * 2.0))));
    if (_Kind < 2.5)
        return c * (0.9 + 0.2 * smoothstep(-0.1, 0.1, sin((p.x + p.y) * 0.8)));
    return _Kind < 3.5 ? c + star(p) : c;
}

void main()
{
    vec3 c = uFogColor;
    if (vRay.y < 0.0)
    {
        vec3 p = uEye + vRay * ((_Level - uEye.y) / vRay.y);
        float far = clamp(distance(p, uEye) / 110.0, 0.0, 1.0);   // light on the water, the more the flatter it is seen
        float swell = 0.25 * (sin(p.x * 0.31 + uAir.x * 0.5 + sin(p.z * 0.23)) + sin(p.z * 0.37 - uAir.x * 0.4 + 0.7 * sin(p.x * 0.19)));
        c = mix(_Sea.rgb, _Shallow.rgb, clamp(0.1 + swell * (1.0 - far) + 0.9 * far, 0.0, 1.0));
        c = mix(c, uFogColor, 0.5 * far * far * far);
        vec3 shade = mix(c / max(c.r, max(c.g, c.b)) * 0.5, vec3(1.0), shadowAt(inSun(p, vec3(0.0, 1.0, 0.0))).g);   // a shadow deepens the colour: grey would look muddy
        c = mix(marked(c, p.xz) * (_Kind > 2.5 ? vec3(1.0) : shade), uFogColor, fogAt(p));
    }
    pixel = vec4(gamma(c), 1.0);
}
#endif
