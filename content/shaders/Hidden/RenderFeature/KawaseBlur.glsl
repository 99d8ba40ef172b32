# Four soft samples at a distance that grows from pass to pass.
shader "Hidden/RenderFeature/KawaseBlur"
global texture _MainTex black
global float _offset 1
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 away = (_offset * 8.0 + 0.5) / vec2(textureSize(_MainTex, 0));
      vec4 sum = texture(_MainTex, uv + away) + texture(_MainTex, uv - away) + texture(_MainTex, uv + vec2(away.x, -away.y)) + texture(_MainTex, uv + vec2(-away.x, away.y));
      result = vec4(sum.rgb * 0.25, 1.0);
  }
