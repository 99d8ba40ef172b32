# Colours fade, as memories do.
shader "Hidden/PostProcessing/Grayscale"
global texture _MainTex black
float _fBlend 1
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec4 image = texture(_MainTex, uv);
      result = vec4(mix(image.rgb, vec3(dot(image.rgb, vec3(0.299, 0.587, 0.114))), _fBlend), image.a);
  }
