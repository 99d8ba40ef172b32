# Draws nothing, but whatever lies behind stays behind.
shader "Unlit/Unlit - Discard"
queue 2500
pass
  color-mask 0
  vertex { gl_Position = ToClip(ToWorld(position)); }
  fragment { result = vec4(0.0); }
