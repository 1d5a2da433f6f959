layout(location = 0) in vec4 iTurn;          // the node's x axis, then its y axis, in the canvas
layout(location = 1) in vec4 iPlace;         // the node in the canvas; radius of the lower corners; window pixels a unit
layout(location = 2) in vec4 iBox;           // middle and half size, in the node
layout(location = 3) in vec4 iSource;        // texture corners; brick: lip, light, ring, drop of the shadow
layout(location = 4) in vec4 iClip;          // left, bottom, right, top in the canvas
layout(location = 5) in vec4 iShape;         // radius, stroke, softness or growth of the shadow, kind
layout(location = 6) in vec4 iUpper;
layout(location = 7) in vec4 iLower;
layout(location = 8) in vec4 iStroke;
layout(location = 9) in vec4 iLip;
layout(location = 10) in vec4 iShadow;
layout(location = 11) in vec4 iMore;         // where the gradient ends, strength of the light, greyness, alpha
uniform mat4 uTransform;
out vec2 vAt;                                // from the box's middle, y up
out vec2 vCanvas;
out vec2 vSource;
flat out vec4 vPlace;
flat out vec2 vHalf;
flat out vec4 vParts;
flat out vec4 vClip;
flat out vec4 vShape;
flat out vec4 vUpper;
flat out vec4 vLower;
flat out vec4 vStroke;
flat out vec4 vLip;
flat out vec4 vShadow;
flat out vec4 vMore;

void main() {
    const vec2 corners[6] = vec2[](vec2(0, 0), vec2(1, 0), vec2(1, 1), vec2(0, 0), vec2(1, 1), vec2(0, 1));
    vec2 c = corners[gl_VertexID];
    vHalf = iBox.zw;
    vec2 low = -vHalf, high = vHalf;
    if (iShape.w == 0.0) { low -= iShape.z + 1.5; high += iShape.z + 1.5; }
    else if (iShape.w == 3.0) {
        float around = max(iShape.y, iShape.z) + 1.5;
        low -= vec2(around, max(around, iSource.w + iShape.z + 1.5));
        high += around;
    }
    vAt = mix(low, high, c);
    vec2 inNode = iBox.xy + vAt;
    vCanvas = iTurn.xy * inNode.x + iTurn.zw * inNode.y + iPlace.xy;
    vSource = vec2(mix(iSource.x, iSource.z, c.x), mix(iSource.w, iSource.y, c.y));
    vPlace = iPlace; vParts = iSource; vClip = iClip; vShape = iShape;
    vUpper = iUpper; vLower = iLower; vStroke = iStroke; vLip = iLip; vShadow = iShadow; vMore = iMore;
    gl_Position = uTransform * vec4(vCanvas, 0, 1);
}
