in vec2 vAt;
in vec2 vCanvas;
in vec2 vSource;
flat in vec4 vPlace;
flat in vec2 vHalf;
flat in vec4 vParts;
flat in vec4 vClip;
flat in vec4 vShape;
flat in vec4 vUpper;
flat in vec4 vLower;
flat in vec4 vStroke;
flat in vec4 vLip;
flat in vec4 vShadow;
flat in vec4 vMore;
uniform sampler2D uGlyphs;
uniform sampler2D uPicture0;
uniform sampler2D uPicture1;
uniform sampler2D uPicture2;
uniform sampler2D uPicture3;
out vec4 oColour;                            // premultiplied

const float GlyphReach = 20.0;               // atlas pixels from 0 to 1 of the distance field

float box(vec2 p, vec2 size, float upper, float lower) {
    float r = p.y > 0.0 ? upper : lower;
    vec2 q = abs(p) - size + r;
    return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - r;
}

vec4 over(vec4 top, vec4 below) { return top + below * (1.0 - top.a); }

vec4 solid(vec4 colour, float cover) { float a = colour.a * clamp(cover, 0.0, 1.0); return vec4(colour.rgb * a, a); }

void main() {
    vec2 cx = dFdx(vCanvas), cy = dFdy(vCanvas), ax = dFdx(vAt), ay = dFdy(vAt);
    float canvasPixel = sqrt(.5 * (dot(cx, cx) + dot(cy, cy)));
    float pixel = max(sqrt(.5 * (dot(ax, ax) + dot(ay, ay))), 1e-5);              // one window pixel in the node's units
    vec2 inside = min(vCanvas - vClip.xy, vClip.zw - vCanvas) / canvasPixel + .5;
    float cut = clamp(min(inside.x, inside.y), 0.0, 1.0) * vMore.w;
    if (cut <= 0.0) discard;
    vec4 fill = mix(vUpper, vLower, clamp((.5 - vAt.y / vHalf.y * .5) / max(vMore.x, .004), 0.0, 1.0));
    float kind = vShape.w;
    if (kind == 1.0) {
        vec2 texel = fwidth(vSource) * 2048.0;
        float d = texture(uGlyphs, vSource).r - .5 + vShape.x;
        float sharp = GlyphReach / max(.5 * (texel.x + texel.y), 1e-4);
        oColour = solid(fill, d * sharp + .5) * cut;
    } else if (kind >= 4.0) {
        vec4 c = kind == 4.0 ? texture(uPicture0, vSource) : kind == 5.0 ? texture(uPicture1, vSource) : kind == 6.0 ? texture(uPicture2, vSource) : texture(uPicture3, vSource);
        if (vMore.z > 0.0) c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(.3, .59, .11))) * vec3(.92, .97, 1.06), vMore.z);
        float a = cut * fill.a;
        if (vShape.x > 0.0) a *= clamp(.5 - box(vAt, vHalf, vShape.x, vShape.x) / pixel, 0.0, 1.0);
        if (abs(vShape.y) < 1.0) {                                               // a slice of the pie, from the top
            float turn = atan(vAt.x * sign(vShape.y), vAt.y) / 6.2831853;
            a *= step(turn < 0.0 ? turn + 1.0 : turn, abs(vShape.y));
        }
        oColour = vec4(c.rgb * fill.rgb, c.a) * a;
    } else if (kind == 3.0) {                                                    // a toy brick in one go
        float lower = vPlace.z, d = box(vAt, vHalf, vShape.x, lower);
        vec4 c = vec4(0);
        if (d > -pixel) {
            float grow = vShape.z;
            c = solid(vShadow, .5 - box(vAt + vec2(0, vParts.w), vHalf + grow, vShape.x + grow, lower + grow) / pixel);
            c = over(solid(vStroke, .5 - (d - vShape.y) / pixel), c);
            c *= mix(clamp(1.0 + d / pixel, 0.0, 1.0), 1.0, fill.a);             // a face that is seen through shows the inner edge
        }
        if (d < pixel) {
            if (vParts.x > 0.0) fill.rgb = mix(fill.rgb, vLip.rgb, vLip.a * clamp(.5 + box(vAt - vec2(0, vParts.x), vHalf, vShape.x, lower) / pixel, 0.0, 1.0));
            if (vParts.y > 0.0) fill.rgb = mix(fill.rgb, vec3(1), vMore.y * clamp(.5 + box(vAt + vec2(0, vParts.y), vHalf, vShape.x, lower) / pixel, 0.0, 1.0));
            if (vParts.z > 0.0) fill = mix(fill, vLower, clamp(.5 + (d + vParts.z) / pixel, 0.0, 1.0));
            c = over(solid(fill, .5 - d / pixel), c);
        }
        oColour = c * cut;
    } else {
        float d = box(vAt, vHalf, vShape.x, vShape.x);
        oColour = solid(fill, vShape.z > 0.0 ? smoothstep(vShape.z, -vShape.z, d) : .5 - d / pixel) * cut;
    }
}
