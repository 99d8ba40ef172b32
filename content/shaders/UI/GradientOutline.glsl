# Titles and damage numbers: text and outline each run from one colour at the top to another at the bottom.
shader "UI/GradientOutline"
queue 3000
texture _MainTex white
vector _size 0.001 0.001 0 0
float _Offset 1
color _ColorT 1 1 1 1
color _ColorB 1 1 1 1
color _OutLineColorT 0 0 0 1
color _OutLineColorB 0 0 0 1
varying vec2 uv
varying vec4 tint
varying vec4 glyph
varying float up
code
{
    #ifdef FRAGMENT
    float Ink(vec2 at)
    {
        vec2 low = min(glyph.xy, glyph.zw), high = max(glyph.xy, glyph.zw);
        return texture(_MainTex, at).a * step(low.x, at.x) * step(low.y, at.y) * step(at.x, high.x) * step(at.y, high.y);
    }
    #endif
}
pass
  blend 5 10 1 10
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; glyph = tangent; up = uv1.y; tint = color; gl_Position = ToClip(ToWorld(position)); }
  fragment
  {
      float line = 0.0;
      for (int i = 0; i < 12; i++)
      {
          float angle = float(i) * 0.5236;
          line = max(line, Ink(uv + vec2(cos(angle), sin(angle)) * _size.xy * _Offset));
      }
      float ink = Ink(uv), across = clamp(up * 1.5 - 0.25, 0.0, 1.0);
      vec4 text = mix(_ColorB, _ColorT, across) * tint, around = mix(_OutLineColorB, _OutLineColorT, across);
      float inside = ink * text.a, outside = line * around.a * tint.a * (1.0 - inside);
      result = vec4((text.rgb * inside + around.rgb * outside) / max(inside + outside, 0.0001), inside + outside);
  }
