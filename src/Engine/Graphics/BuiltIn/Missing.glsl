shader "Hidden/Missing"
pass
  vertex   { gl_Position = ToClip(ToWorld(position)); }
  fragment { result = vec4(1.0, 0.0, 1.0, 1.0); }
