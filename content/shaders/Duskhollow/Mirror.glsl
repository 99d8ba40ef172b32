# Polished things. Without a picture to show they are only smooth.
shader "Duskhollow/Mirror"
keywords _GLOBAL_MIRRORREFLECT_OFF _FOG_BETTER_SINGLE_ON
include "Lib/Light"
color _Color 0.92 0.94 1 1
texture _ReflectionTex grey
varying vec3 world
varying vec3 facing
pass
  vertex { world = ToWorld(position); facing = ToWorldDirection(normal); PlaceHaze(world, facing, 0.0); gl_Position = ToClip(world); }
  fragment
  {
      #ifdef _GLOBAL_MIRRORREFLECT_OFF
      vec3 seen = ToonLight(vec3(0.6, 0.58, 0.7), normalize(facing), world, SunDirection(), SunColor());
      #else
      vec3 seen = texture(_ReflectionTex, gl_FragCoord.xy * _ScreenSize.zw).rgb;
      #endif
      result = vec4(Finish(seen * _Color.rgb, world), 1.0);
  }
pass depth
