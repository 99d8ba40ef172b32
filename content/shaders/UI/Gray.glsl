# What cannot be used now. The tint's colour weighs the channels, its alpha lifts or sinks the result.
shader "UI/Gray"
queue 3000
color _Color 1 1 1 1
texture _MainTex white
color _GrayTint 0.299 0.587 0.114 0.4
varying vec2 uv
varying vec4 tint
pass
  blend 5 10 1 10
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; tint = color * _Color; gl_Position = ToClip(ToWorld(position)); }
  fragment
  {
      vec4 shown = texture(_MainTex, uv) * tint;
      result = vec4(vec3(dot(shown.rgb, _GrayTint.rgb)) * (0.6 + _GrayTint.a), shown.a);
  }
