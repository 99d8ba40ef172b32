# Red and blue part toward the edges, as through a cheap lens.
shader "Hidden/PostProcessing/ChromaticAberration"
global texture _MainTex black
float _Quality 4
float _level 10
float _Intensity 0.1
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 away = uv - 0.5;
      vec2 reach = away * dot(away, away) * _Intensity * _level * 0.06;
      int count = int(max(_Quality, 1.0));
      vec4 image = texture(_MainTex, uv);
      vec2 parted = vec2(0.0);
      for (int i = 1; i <= count; i++)
      {
          vec2 step_ = reach * float(i) / float(count);
          parted += vec2(texture(_MainTex, uv + step_).r, texture(_MainTex, uv - step_).b);
      }
      parted /= float(count);
      result = vec4(parted.x, image.g, parted.y, image.a);
  }
