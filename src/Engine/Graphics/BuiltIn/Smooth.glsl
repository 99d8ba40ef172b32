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
      ivec2 at = ivec2(gl_FragCoord.xy), last = textureSize(_MainTex, 0) - 1;
      vec4 middle = texelFetch(_MainTex, at, 0);
      ivec2 low = max(at - 1, 0), high = min(at + 1, last);
      float m = Light(middle.rgb);
      float a = Light(texelFetch(_MainTex, ivec2(low.x, high.y), 0).rgb), b = Light(texelFetch(_MainTex, high, 0).rgb);
      float c = Light(texelFetch(_MainTex, low, 0).rgb), d = Light(texelFetch(_MainTex, ivec2(high.x, low.y), 0).rgb);
      float dark = min(m, min(min(a, b), min(c, d))), bright = max(m, max(max(a, b), max(c, d)));
      result = middle;
      if (bright - dark > max(0.06, bright * 0.14))
      {
          vec2 along = vec2(c + d - a - b, a + c - b - d);
          along *= 1.0 / (min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008));
          along = clamp(along, -4.0, 4.0) * _ScreenSize.zw;
          vec3 near = 0.5 * (texture(_MainTex, uv - along / 6.0).rgb + texture(_MainTex, uv + along / 6.0).rgb);
          vec3 wide = near * 0.5 + 0.25 * (texture(_MainTex, uv - along * 0.5).rgb + texture(_MainTex, uv + along * 0.5).rgb);
          float w = Light(wide);
          result.rgb = w < dark || w > bright ? near : wide;
      }
  }
