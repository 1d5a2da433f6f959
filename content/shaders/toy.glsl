// Everything solid: coloured by its corners, lit by the air. Light is reckoned at the corners; toys are round enough for it.
value vec4 _Color = vec4(1, 1, 1, 1);
value vec4 _TeamColor = vec4(0, 0, 0, 0);   // its alpha says how far it replaces the usual colour of the side
value vec4 _StateTint = vec4(0, 0, 0, 0);   // covers the toy, the more the brighter it is
value float _Rage = 0;
value float _Foot = 0;                      // up to this height it gets darker towards its foot and its rim, to stand out from its neighbours
value float _Fill = 1;                      // how far a building stands
value float _Drop = 0;                      // from how high its newest bricks come down, in metres

#ifdef VERTEX
// Inside the toy's edge: beyond it a thin corner's paint would run into black.
centroid out vec3 vPaint;
out vec4 vSun;

vec3 ownColour()
{
    int side = int(aToy.x * 255.0 + 0.5);
    if (side == 0) return aColour.rgb;
    vec3 team = side == 1 ? _TeamColor.rgb : side == 2 ? _TeamColor.rgb * 0.45 : mix(_TeamColor.rgb, vec3(1.0), 0.4);
    return mix(aColour.rgb, team, _TeamColor.a);
}

// The last few bricks are still on their way down.
vec3 dropped(vec3 p)
{
    float way = clamp(1.0 - (_Fill - aToy.z) * 16.0, 0.0, 1.0);
    if (_Drop > 0.0 && aToy.z <= _Fill && aNormal.w < 0.5) p.y += _Drop * way * way;
    return p;
}

// Swells roll through a crowd the way it faces, so that it surges even where it is jammed. 1 on a crest.
float swell()
{
    vec2 away = vec2(aRow0.w, aRow2.w) - uEye.xz;
    float along = length(away) * sign(dot(away, vec2(aRow0.z, aRow2.z)));
    float wave = 0.5 + 0.5 * sin(along * 0.95 + 0.05 * away.x * away.x - uAir.x * 6.2832);
    return wave * wave;
}

void main()
{
    vec3 world = placed(dropped(laid(aPosition, _Fill))), normal = turned(aNormal.xyz), eye = normalize(uEye - world);
    vec3 paint = plastic(ownColour() * _Color.rgb, normal, eye);

    float edge = 1.0 - max(dot(normal, eye), 0.0);
    if (_Foot > 0.0)
    {
        // Faces and keys stay bright: they are what the eye counts.
        float shade = mix(0.2, 1.2, smoothstep(0.0, _Foot, aPosition.y)) * (1.0 - 0.75 * edge * edge * edge);
        float crest = swell();
        world.y += 0.4 * crest;
        shade *= 0.7 + 0.85 * crest;
        paint *= aToy.x > 0.0 ? shade : mix(shade, 1.25, 0.7);
        // One that is heels over head shows its foot to the sun.
        paint = mix(paint, ownColour() * lightOn(normal), 1.0 - smoothstep(0.3, 0.8, turned(vec3(0.0, 1.0, 0.0)).y));
    }
    // Rage turns the side's colour into a flickering flame, yellow within and red at the rim. Any blue left beside it would blend into grey.
    if (_Rage > 0.0)
    {
        float heat = 1.0 - edge * 1.25 + 0.18 * sin(uAir.x * 12.0 + world.x * 2.0 + world.z * 1.5);
        vec3 flame = mix(vec3(0.55, 0.04, 0.0), vec3(1.3, 0.62, 0.02), smoothstep(0.0, 0.9, heat));
        paint = mix(paint, flame, _Rage * (aToy.x > 0.0 ? 1.0 : edge * edge));
    }

    float tint = clamp(max(_StateTint.r, max(_StateTint.g, _StateTint.b)), 0.0, 1.0);
    vPaint = atCorner(mix(paint * (1.0 - tint) + _StateTint.rgb, uFogColor, fogAt(world)));
    vSun = inSun(world, normal);
    vSun.w *= 1.0 - fogAt(world);   // haze hides shadows, too
    gl_Position = uView * vec4(world, 1.0);
}
#else
centroid in vec3 vPaint;
in vec4 vSun;
out vec4 pixel;

void main() { pixel = vec4(atPixel(vPaint, vSun), 1.0); }
#endif
