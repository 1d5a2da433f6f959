// The open sea up to the horizon and the sky above it, on one triangle that fills the picture.
value vec4 _Sea = vec4(0.020, 0.520, 0.790, 1);
value vec4 _Shallow = vec4(0.070, 0.740, 0.990, 1);
value float _Level = -3;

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
        float shade = 0.25 + 0.75 * shadowAt(inSun(p, vec3(0.0, 1.0, 0.0))).g;   // water keeps its colour in the shadow
        c = mix((c + 0.8 * crest(p.xz)) * shade, uFogColor, fogAt(p));
    }
    pixel = vec4(gamma(c), 1.0);
}
#endif
