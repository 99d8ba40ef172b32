# Everything rushes one way.
shader "Hidden/PostProcessing/DirectionBlur"
global texture _MainTex black
global texture _rtTemp black
float _PowerX 0
float _PowerY 0
float _Iteration 3
texture _MaskTex white
varying vec2 uv
pass "plain"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment { result = texture(_MainTex, uv); }
pass "blur"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      int count = int(max(_Iteration, 1.0));
      vec4 image = texture(_MainTex, uv);
      vec3 sum = vec3(0.0);
      for (int i = -count; i <= count; i++) sum += texture(_rtTemp, uv + vec2(_PowerX, _PowerY) * float(i) * 0.5).rgb;
      result = vec4(mix(image.rgb, sum / float(count * 2 + 1), texture(_MaskTex, uv).r), image.a);
  }
