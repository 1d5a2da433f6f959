// What is still to be built: pale glass in the shape of its bricks.
value float _Fill = 0;
value vec4 _Color = vec4(0.10, 0.52, 0.90, 0.7);

#ifdef VERTEX
out vec4 vPaint;

void main()
{
    vec3 normal = turned(aNormal.xyz), local = aToy.z <= _Fill && aNormal.w < 0.5 ? vec3(0.0) : aPosition;
    vec3 world = placed(local) - normal * 0.01;   // a little smaller than the real thing, so that what stands hides it
    float edge = 1.0 - max(dot(normal, normalize(uEye - world)), 0.0);
    float light = 0.5 + 0.5 * dot(normal, uSun);
    vec3 paint = mix(vec3(0.42, 0.66, 0.95), vec3(1.0, 1.0, 1.0), 0.25 + 0.75 * light * light) * (0.75 + 0.25 * aToy.y);
    vPaint = vec4(mix(paint, uFogColor, fogAt(world)), 0.82);
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec4 vPaint;
out vec4 pixel;

void main() { pixel = vec4(gamma(vPaint.rgb) * vPaint.a, vPaint.a); }
#endif
