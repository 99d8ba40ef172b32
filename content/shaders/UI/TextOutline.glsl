# Glyphs with a line around them. The second and third coordinates are the corners of the glyph's place in the font texture.
shader "UI/TextOutline"
queue 3000
color _Color 1 1 1 1
texture _MainTex white
color _OutlineColor 1 1 1 1
float _OutlineWidth 1
varying vec2 uv
varying vec4 tint
varying vec4 glyph
code
{
    #ifdef FRAGMENT
    float Ink(vec2 at) { return texture(_MainTex, at).a * step(glyph.x, at.x) * step(glyph.y, at.y) * step(at.x, glyph.z) * step(at.y, glyph.w); }
    #endif
}
pass
  blend 5 10 1 10
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; glyph = vec4(uv1, uv2); tint = color * _Color; gl_Position = ToClip(ToWorld(position)); }
  fragment
  {
      vec2 texel = _OutlineWidth / vec2(textureSize(_MainTex, 0));
      float line = 0.0;
      for (int i = 0; i < 12; i++)
      {
          float angle = float(i) * 0.5236;
          line = max(line, Ink(uv + vec2(cos(angle), sin(angle)) * texel));
      }
      float ink = Ink(uv);
      vec4 around = vec4(_OutlineColor.rgb, _OutlineColor.a * line * tint.a);
      float alpha = ink * tint.a + around.a * (1.0 - ink * tint.a);
      result = vec4(mix(around.rgb, tint.rgb, ink * tint.a / max(alpha, 0.0001)), alpha);
  }
