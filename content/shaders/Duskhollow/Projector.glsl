# A picture of light, thrown through a box onto whatever stands in it. Needs a camera that keeps its depth.
shader "Duskhollow/Projector"
queue 2500
color _TintColor 1 1 1 1
texture _MainTex white
matrix _WorldToProjector
varying vec3 world
pass
  blend 5 1 0 1
  depth-write 0
  depth-test 8
  cull 1
  vertex { world = ToWorld(position); gl_Position = ToClip(world); }
  fragment
  {
      // the scene's place behind this point of the box
      vec3 way = world - _CameraPosition.xyz;
      float away = -(_View * vec4(world, 1.0)).z;
      vec3 lit = _CameraPosition.xyz + way * (SceneDepth(gl_FragCoord.xy * _ScreenSize.zw) / away);
      vec3 at = (_WorldToProjector * vec4(lit, 1.0)).xyz;
      if (any(greaterThan(abs(at), vec3(1.0)))) discard;
      vec4 picture = texture(_MainTex, at.xy * 0.5 + 0.5);
      result = vec4(picture.rgb * _TintColor.rgb, picture.a * _TintColor.a);
  }
