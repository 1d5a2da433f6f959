// Floors take the colours of the base that is being attacked: ground, kerb and trim, each as far as its alpha says.
value vec4 _Color = vec4(1, 1, 1, 1);     // over the colours of the ground
value vec4 _Ground = vec4(0, 0, 0, 0);
value vec4 _Kerb = vec4(0, 0, 0, 0);
value vec4 _Trim = vec4(0, 0, 0, 0);

#ifdef VERTEX
out vec3 vPaint;
out vec4 vSun;

void main()
{
    vec3 world = placed(aPosition), normal = turned(aNormal.xyz);
    int part = int(aToy.x * 255.0 + 0.5);
    vec4 theme = part == 1 ? _Ground : part == 2 ? _Kerb : part == 3 ? _Trim : vec4(0.0);
    vec3 paint = mix(aColour.rgb, theme.rgb, theme.a) * (part == 1 ? _Color.rgb : vec3(1.0));
    vPaint = atCorner(mix(plastic(paint, normal, normalize(uEye - world)), uFogColor, fogAt(world)));
    vSun = inSun(world, normal);
    vSun.w *= 1.0 - fogAt(world);   // haze hides shadows, too
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec3 vPaint;
in vec4 vSun;
out vec4 pixel;

void main() { pixel = vec4(atPixel(vPaint, vSun), 1.0); }
#endif
