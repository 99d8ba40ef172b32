shader "Hidden/Line"
queue 4000
varying vec4 tint
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex   { tint = color; gl_Position = ToClip(ToWorld(position)); }
  fragment { result = tint; }
