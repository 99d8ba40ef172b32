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
      vec2 texel = _ScreenSize.zw;
      vec4 middle = texture(_MainTex, uv);
      float m = Light(middle.rgb);
      float a = Light(texture(_MainTex, uv + vec2(-0.5, 0.5) * texel).rgb), b = Light(texture(_MainTex, uv + vec2(0.5, 0.5) * texel).rgb);
      float c = Light(texture(_MainTex, uv + vec2(-0.5, -0.5) * texel).rgb), d = Light(texture(_MainTex, uv + vec2(0.5, -0.5) * texel).rgb);
      float low = min(m, min(min(a, b), min(c, d))), high = max(m, max(max(a, b), max(c, d)));
      result = middle;
      if (high - low > max(0.03, high * 0.09))
      {
          vec2 along = vec2(c + d - a - b, a + c - b - d);
          along *= 1.0 / (min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008));
          along = clamp(along, -4.0, 4.0) * texel;
          vec3 near = 0.5 * (texture(_MainTex, uv - along / 6.0).rgb + texture(_MainTex, uv + along / 6.0).rgb);
          vec3 wide = near * 0.5 + 0.25 * (texture(_MainTex, uv - along * 0.5).rgb + texture(_MainTex, uv + along * 0.5).rgb);
          float w = Light(wide);
          result.rgb = w < low || w > high ? near : wide;
      }
  }
