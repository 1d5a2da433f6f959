// What pictures on a canvas take from their material. The interface's own shader draws them, all in one call;
// the lines below only let the material be shown on models, too.
value vec4 _Color = vec4(1, 1, 1, 1);
value float _Grey = 0;

#ifdef VERTEX
void main() { gl_Position = uView * vec4(placed(aPosition), 1.0); }
#else
out vec4 pixel;

void main() { pixel = vec4(gamma(_Color.rgb) * _Color.a, _Color.a); }
#endif
