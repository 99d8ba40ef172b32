# The turned, glazed and folded people, with a dark outline that is thinner toward the feet.
shader "Duskhollow/Figure"
include "Lib/Figure"
float _srcBlend 1
float _dstBlend 0
float _srcAlphaBlend 1
float _dstAlphaBlend 0
float _ZWrite 1
pass
  blend _srcBlend _dstBlend _srcAlphaBlend _dstAlphaBlend
  depth-write _ZWrite
  color-mask _ColorMask
  vertex { PlaceFigure(); }
  fragment
  {
      result = vec4(Dissolve(FigureColor()), _Color.a);
  }
pass "outline"
  cull 1
  blend _srcBlend _dstBlend _srcAlphaBlend _dstAlphaBlend
  color-mask _ColorMask
  vertex { PlaceOutline(_OutlinePixels * clamp(0.45 + position.y * 1.2, 0.45, 1.0)); }
  fragment
  {
      result = vec4(Dissolve(Finish(paint.rgb * mix(0.35, 1.0, paint.w), world)), _Color.a);
  }
pass depth
