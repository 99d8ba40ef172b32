# The round shadow under a figure, as soft as the square it is drawn on is large.
shader "Duskhollow/Shadow"
queue 2450
color _Color 0.114 0.137 0.251 0.45
varying vec2 uv
pass
  blend 5 10 0 1
  depth-write 0
  vertex { uv = uv0 * 2.0 - 1.0; gl_Position = ToClip(ToWorld(position)); }
  fragment { result = vec4(_Color.rgb, _Color.a * smoothstep(1.0, 0.35, length(uv))); }
