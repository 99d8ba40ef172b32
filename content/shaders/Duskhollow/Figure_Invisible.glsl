# Hidden from the enemy: a tinted pane, brighter at its rim. Its depth comes first, so that no inner part shows through.
shader "Duskhollow/Figure_Invisible"
queue 2900
include "Lib/Figure"
pass "depth first"
  color-mask 0
  vertex { PlaceFigure(); }
  fragment { result = vec4(Dissolve(vec3(0.0)), 0.0); }
pass
  blend 5 10 1 10
  depth-write 0
  vertex { PlaceFigure(); }
  fragment
  {
      vec3 n = normalize(facing), eye = normalize(_CameraPosition.xyz - world);
      float edge = 1.0 - max(dot(n, eye), 0.0);
      result = vec4(Dissolve(mix(FigureColor(), _Color.rgb, 0.35) + edge * edge * 0.25), clamp(_Color.a * (0.6 + edge * 0.8), 0.0, 1.0));
  }
pass depth
