# Frozen: pond-blue glass with facets and a white rim.
shader "Duskhollow/Ice"
include "Lib/Figure"
pass
  vertex { PlaceFigure(); }
  fragment
  {
      vec3 flat_ = normalize(cross(dFdx(world), dFdy(world))), eye = normalize(_CameraPosition.xyz - world);
      vec3 n = normalize(normalize(facing) + flat_ * sign(dot(flat_, eye)) * 0.9);
      float edge = 1.0 - max(dot(n, eye), 0.0), facet = floor(dot(n, vec3(0.4, 0.7, -0.5)) * 4.0) * 0.25;
      vec3 glass = mix(vec3(0.20, 0.47, 0.62), vec3(0.62, 0.88, 0.93), clamp(0.45 + facet * 0.6, 0.0, 1.0));
      glass = mix(glass, vec3(Grey(paint.rgb)) * vec3(0.5, 0.8, 0.9), 0.25) + edge * edge * edge * vec3(0.75, 0.9, 0.95);
      float glint = step(0.985, dot(reflect(-eye, n), SunDirection().xyz));
      result = vec4(Finish(glass + glint * 0.6, world), 1.0);
  }
pass "outline"
  cull 1
  vertex { PlaceOutline(_OutlinePixels * 1.3); }
  fragment { result = vec4(Finish(vec3(0.16, 0.33, 0.45), world), 1.0); }
pass depth
