# Shows a texture that a camera drew into, whose alpha means nothing.
shader "UI/DefaultNoAlpha"
queue 3000
color _Color 1 1 1 1
texture _MainTex black
varying vec2 uv
varying vec4 tint
pass
  blend 5 10 1 10
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; tint = color * _Color; gl_Position = ToClip(ToWorld(position)); }
  fragment { result = vec4(texture(_MainTex, uv).rgb, 1.0) * tint; }
