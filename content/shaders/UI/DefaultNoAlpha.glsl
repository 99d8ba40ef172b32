# Shows what a camera drew on a clear ground: its colours are weighted by their alpha already.
shader "UI/DefaultNoAlpha"
queue 3000
color _Color 1 1 1 1
texture _MainTex black
varying vec2 uv
varying vec4 tint
pass
  blend 1 10 1 10
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; tint = color * _Color; gl_Position = ToClip(ToWorld(position)); }
  fragment { result = texture(_MainTex, uv) * vec4(tint.rgb * tint.a, tint.a); }
