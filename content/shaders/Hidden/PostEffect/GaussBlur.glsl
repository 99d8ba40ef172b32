# A round blur in one pass, for small pictures.
shader "Hidden/PostEffect/GaussBlur"
global texture _MainTex black
float _Offset 0.01
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec4 sum = texture(_MainTex, uv) * 0.2;
      for (int i = 0; i < 8; i++)
      {
          float angle = float(i) * 0.7854;
          sum += texture(_MainTex, uv + vec2(cos(angle), sin(angle)) * _Offset * (i % 2 == 0 ? 0.6 : 0.35)) * 0.1;
      }
      result = sum;
  }
