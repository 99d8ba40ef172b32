shader "Hidden/Copy"
global texture _MainTex
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex   { uv = uv0; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment { result = texture(_MainTex, uv); }
