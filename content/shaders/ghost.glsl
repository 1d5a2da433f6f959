// What is still to be built: pale glass in the shape of its bricks.
value float _Fill = 0;
value vec4 _Color = vec4(0.22, 0.78, 1.0, 0.46);

#ifdef VERTEX
out vec4 vPaint;

void main()
{
    vec3 normal = turned(aNormal.xyz), local = aToy.z <= _Fill && aNormal.w < 0.5 ? vec3(0.0) : aPosition;
    vec3 world = placed(local) - normal * 0.01;   // a little smaller than the real thing, so that what stands hides it
    float edge = 1.0 - max(dot(normal, normalize(uEye - world)), 0.0), outside = smoothstep(0.32, 0.5, aToy.y);
    vec3 paint = mix(_Color.rgb, vec3(1.0), 0.25 * max(normal.y, 0.0) + 0.35 * edge * edge) * (0.35 + 0.8 * aToy.y);
    vPaint = vec4(mix(paint, uFogColor, fogAt(world)), _Color.a * outside);   // inner sides would only blur the shape
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec4 vPaint;
out vec4 pixel;

void main() { pixel = vec4(gamma(vPaint.rgb) * vPaint.a, vPaint.a); }
#endif
