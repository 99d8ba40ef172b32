# Chosen: the figure with a wide, bright line around it.
shader "Duskhollow/Figure_Highlight"
keywords SECONDOUTLINE
include "Lib/Figure"
pass
  color-mask _ColorMask
  vertex { PlaceFigure(); }
  fragment { result = vec4(Dissolve(FigureColor()), 1.0); }
pass "outline"
  cull 1
  color-mask _ColorMask
  vertex
  {
      #ifdef SECONDOUTLINE
      PlaceOutline(max(_OutlineRimPower, 1.5));
      #else
      PlaceOutline(_OutlinePixels * clamp(0.45 + position.y * 1.2, 0.45, 1.0));
      #endif
  }
  fragment
  {
      #ifdef SECONDOUTLINE
      result = vec4(Dissolve(_OutlineRimColor.rgb * max(_OutlineRimInt, 1.0)), 1.0);
      #else
      result = vec4(Dissolve(Finish(paint.rgb * mix(0.35, 1.0, paint.w), world)), 1.0);
      #endif
  }
pass depth
