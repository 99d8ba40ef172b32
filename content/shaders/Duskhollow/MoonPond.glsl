# Still water at dusk: the sky lies in it, and a path of light leads to the moon. A mirror gives it its picture when there is one.
shader "Duskhollow/MoonPond"
queue 2450
keywords _GLOBAL_MIRRORREFLECT_OFF
include "Lib/Light"
color _Color 1 1 1 1
color _Deep 0.13 0.21 0.32 1
color _Low 0.86 0.46 0.36 1
color _High 0.30 0.28 0.47 1
vector _Moon 0.05 0.33 1 0
float _Waves 1
float _Mirror 0
texture _ReflectionTex black
varying vec3 world
pass
  vertex
  {
      world = ToWorld(position);
      PlaceHaze(world, vec3(0.0, 1.0, 0.0), 0.0);
      gl_Position = ToClip(world);
  }
  fragment
  {
      vec3 eye = normalize(_CameraPosition.xyz - world);
      vec2 at = world.xz;
      float near = 1.0 - clamp(length(world - _CameraPosition.xyz) / 40.0, 0.0, 1.0);
      vec2 slope = vec2(sin(at.x * 1.7 + at.y * 2.9 + _Time * 1.1) + 0.6 * sin(at.x * 4.1 - at.y * 3.3 - _Time * 1.7),
                        cos(at.y * 3.7 - at.x * 1.3 + _Time * 1.3) + 0.6 * cos(at.y * 6.1 + at.x * 2.7 + _Time * 0.9)) * 0.035 * _Waves;
      vec3 n = normalize(vec3(slope.x, 1.0, slope.y)), back = reflect(-eye, n);
      vec3 sky = mix(_Low.rgb, _High.rgb, smoothstep(0.02, 0.42, back.y));
      #ifndef _GLOBAL_MIRRORREFLECT_OFF
      sky = mix(sky, texture(_ReflectionTex, gl_FragCoord.xy * _ScreenSize.zw + slope * 0.25).rgb, _Mirror);
      #endif
      float grazing = pow(1.0 - max(dot(n, eye), 0.0), 2.0);
      vec3 lit = mix(_Deep.rgb, sky, 0.25 + 0.7 * grazing) + haze.rgb * 0.35;
      // short bright strokes, more of them on the way to the moon
      vec3 moon = normalize(_Moon.xyz);
      float path = exp(-pow(back.x / max(back.z, 0.01) - moon.x / moon.z, 2.0) * 130.0);
      float stroke = Band(sin(at.y * 9.0 + sin(at.x * 2.3 + _Time * 0.7) * 1.6 + _Time * 0.8) * sin(at.x * 1.1 + at.y * 0.7 - _Time * 0.25), 0.82 - path * 0.75);
      lit += vec3(1.0, 0.86, 0.66) * stroke * (0.10 + 0.62 * path) * (0.5 + 0.5 * near);
      result = vec4(Finish(lit * _Color.rgb, world), 1.0);
  }
pass depth
