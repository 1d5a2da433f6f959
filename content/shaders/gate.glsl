// The film between the posts of a gate: lighter towards the top, a gleam runs over it. While something crosses, it ripples and arrows of light race up.
value vec4 _Color = vec4(1, 1, 1, 1);
value float _Flash = 0;

#ifdef VERTEX
out vec4 vPaint;
out vec2 vPlace;   // metres along the gate, and up
out vec2 vReach;   // metres from the middle to a post, and from the ground to the top

void main()
{
    vec3 across = vec3(aRow0.x, aRow1.x, aRow2.x), up = vec3(aRow0.y, aRow1.y, aRow2.y);
    vPlace = vec2(aPosition.x * length(across), aPosition.y * length(up));
    vReach = vec2(0.5 * length(across), 1.44 * length(up));
    vec3 world = placed(aPosition);
    world += turned(vec3(0.0, 0.0, 1.0)) * 0.22 * _Flash * sin(vPlace.x * 4.0 - uAir.x * 30.0) * sin(3.1416 * clamp(aPosition.y / 1.5, 0.0, 1.0));
    vPaint = vec4(mix(aColour.rgb * _Color.rgb, uFogColor, fogAt(world)), aColour.a * _Color.a);
    // Along the line of sight, so it stays where it is in the picture: toys that press against it are seen through it, and don't hide it.
    gl_Position = uView * vec4(world + normalize(uEye - world) * 2.2 * clamp(world.y, 0.0, 1.0), 1.0);
}
#else
in vec4 vPaint;
in vec2 vPlace;
in vec2 vReach;
out vec4 pixel;

void main()
{
    float height = clamp(vPlace.y / vReach.y, 0.0, 1.0);
    float way = fract((vPlace.x + 0.7 * vPlace.y) / 9.0 - uAir.x * 0.22);
    float gleam = smoothstep(0.0, 0.03, way) * smoothstep(0.16, 0.13, way) + 0.6 * smoothstep(0.19, 0.2, way) * smoothstep(0.23, 0.22, way);
    float arrows = smoothstep(0.1, 0.3, sin((vPlace.y + 0.55 * abs(vPlace.x)) * 5.5 - uAir.x * 25.133));
    float bright = 0.2 * height * height + 0.22 * gleam + _Flash * (0.1 + 0.6 * arrows);
    float rim = smoothstep(0.2, 0.15, min(vReach.x - abs(vPlace.x), vReach.y - vPlace.y));
    bright = max(bright, rim);
    // Above the toys' heads it is solid: a crowd behind it would take its colour away.
    float a = clamp(vPaint.a - 0.08 + 0.3 * bright + 0.28 * height, 0.0, 1.0);
    pixel = vec4(mix(gamma(vPaint.rgb), vec3(1.0), bright) * a, a);
}
#endif
