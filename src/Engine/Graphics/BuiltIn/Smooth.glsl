# Softens steps along edges, for machines that cannot afford several samples a pixel.
shader "Hidden/Smooth"
global texture _MainTex
varying vec2 uv
code
{
    float Light(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }
}
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      // a processor computes both sides of every branch, so there is none: where all is even, both samples are the pixel itself
      ivec2 at = ivec2(gl_FragCoord.xy), low = max(at - 1, 0), high = min(at + 1, textureSize(_MainTex, 0) - 1);
      float a = Light(texelFetch(_MainTex, ivec2(low.x, high.y), 0).rgb), b = Light(texelFetch(_MainTex, high, 0).rgb);
      float c = Light(texelFetch(_MainTex, low, 0).rgb), d = Light(texelFetch(_MainTex, ivec2(high.x, low.y), 0).rgb);
      vec2 along = vec2(c + d - a - b, a + c - b - d);
      along /= min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.06, 0.02);
      along = clamp(along, -3.0, 3.0) * _ScreenSize.zw * 0.35;
      result = 0.5 * (texture(_MainTex, uv - along) + texture(_MainTex, uv + along));
  }
