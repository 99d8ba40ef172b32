# The blurred picture of the world behind a window.
shader "UI/BackBlur"
queue 3000
global texture _ScreenTex black
varying vec2 uv
varying vec4 tint
pass
  blend 5 10 1 10
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; tint = color; gl_Position = ToClip(ToWorld(position)); }
  fragment { result = vec4(texture(_ScreenTex, uv).rgb, 1.0) * tint; }
