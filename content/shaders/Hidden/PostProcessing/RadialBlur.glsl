# A blow: the image tears away from one point.
shader "Hidden/PostProcessing/RadialBlur"
global texture _MainTex black
float _Level 0
float _CenterX 0.5
float _CenterY 0.5
float _Quality 10
float _PowerX 1
float _PowerY 1
float _Range 1
float _FixRange 1
texture _MaskTex white
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 away = uv - vec2(_CenterX, _CenterY);
      float far = length(away * vec2(_ScreenSize.x * _ScreenSize.w, 1.0));
      float strength = _Level * smoothstep(0.0, max(0.6 * _Range, 0.001), far) * _FixRange * texture(_MaskTex, uv).r;
      vec2 reach = away * vec2(_PowerX, _PowerY) * strength * 0.1;
      int count = int(max(_Quality, 1.0));
      float start = fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453);
      vec4 sum = vec4(0.0);
      for (int i = 0; i < count; i++) sum += texture(_MainTex, uv - reach * (float(i) + start) / float(count));
      result = sum / float(count);
  }
