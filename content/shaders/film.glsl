// Glass and films: they glow a little, and what is behind them shines through.
value vec4 _Color = vec4(1, 1, 1, 1);
value float _Flash = 0;
value float _Fill = 1;

#ifdef VERTEX
out vec4 vPaint;

void main()
{
    vec3 world = placed(laid(aPosition, _Fill));
    vPaint = vec4(mix(aColour.rgb * _Color.rgb * 1.15, uFogColor, fogAt(world)), aColour.a * _Color.a);
    vPaint = mix(vPaint, vec4(1.0), _Flash);
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec4 vPaint;
out vec4 pixel;

void main() { pixel = vec4(gamma(vPaint.rgb) * vPaint.a, vPaint.a); }
#endif
