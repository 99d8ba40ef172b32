# The corners sink into a colour, or whatever a mask covers does.
shader "Hidden/PostProcessing/CVignette"
global texture _MainTex black
global color _Vignette_Color 0 0 0 1
global float _Vignette_Mode 0
global vector _Vignette_Center 0.5 0.5 0 0
global vector _Vignette_Settings 0 1 1 0
global texture _Vignette_Mask white
global float _Vignette_Opacity 1
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec4 image = texture(_MainTex, uv);
      float covered;
      if (_Vignette_Mode > 0.5) covered = texture(_Vignette_Mask, uv).a * _Vignette_Opacity;
      else
      {
          vec2 away = abs(uv - _Vignette_Center.xy) * _Vignette_Settings.x;
          away.x *= mix(1.0, _ScreenSize.x * _ScreenSize.w, _Vignette_Settings.w);
          float edge = dot(pow(away, vec2(2.0 * max(_Vignette_Settings.z, 0.05))), vec2(1.0));
          covered = 1.0 - pow(max(1.0 - edge, 0.0), max(_Vignette_Settings.y, 0.01));
      }
      result = vec4(mix(image.rgb, _Vignette_Color.rgb, covered * _Vignette_Color.a), image.a);
  }
