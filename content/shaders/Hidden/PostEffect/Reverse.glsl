# The source upside down.
shader "Hidden/PostEffect/Reverse"
global texture _MainTex black
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = vec2(uv0.x, 1.0 - uv0.y); gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment { result = texture(_MainTex, uv); }
