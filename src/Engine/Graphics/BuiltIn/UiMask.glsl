shader "UI/Mask"
queue 3000
texture _MainTex white
varying vec2 uv
varying vec4 tint
pass
  color-mask 0
  depth-write 0
  depth-test 8
  cull 0
  vertex   { uv = uv0; tint = color; gl_Position = ToClip(ToWorld(position)); }
  fragment
  {
      if (texture(_MainTex, uv).a * tint.a <= 0.001) discard;
      result = vec4(1.0);
  }
