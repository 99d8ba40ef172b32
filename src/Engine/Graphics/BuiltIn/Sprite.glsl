shader "Sprites/Default"
queue 3000
color _Color 1 1 1 1
texture _MainTex white
varying vec2 uv
varying vec4 tint
pass
  blend 5 10 1 10
  depth-write 0
  cull 0
  vertex   { uv = TextureUv(_MainTex, uv0); tint = color * _Color; gl_Position = ToClip(ToWorld(position)); }
  fragment { result = texture(_MainTex, uv) * tint; }
