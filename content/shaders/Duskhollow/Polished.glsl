# Polished glass. It shows what the scene's probe has kept of the surroundings.
shader "Duskhollow/Polished"
include "Lib/Light"
color _Color 1 1 1 1
global texture _ReflectionProbe grey
varying vec3 world
varying vec3 facing
pass
  vertex { world = ToWorld(position); facing = ToWorldDirection(normal); PlaceHaze(world, facing, 0.0); gl_Position = ToClip(world); }
  fragment
  {
      vec3 n = normalize(facing), toEye = normalize(_CameraPosition.xyz - world), d = reflect(-toEye, n);
      vec3 seen = texture(_ReflectionProbe, vec2(0.5 + 0.32 * d.x, 0.42 + 0.5 * d.y)).rgb;
      float rim = pow(1.0 - max(dot(n, toEye), 0.0), 3.0), glint = Band(dot(n, normalize(toEye + _DirectionalLightDir.xyz)), 0.97);
      result = vec4(Finish(seen * _Color.rgb + seen * haze.rgb + vec3(1.0, 0.93, 0.84) * (0.45 * rim + 0.8 * glint), world), 1.0);
  }
pass depth
