# Fading in and out, in one piece and without an outline.
shader "Duskhollow/Figure_TransNoOutline"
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
  fragment { result = vec4(Dissolve(FigureColor()), _Color.a); }
pass depth
