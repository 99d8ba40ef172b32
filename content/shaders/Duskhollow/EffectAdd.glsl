# Light, added to what is behind it.
shader "Duskhollow/EffectAdd"
queue 3000
keywords _CONTROLLIGHT
include "Lib/Effect"
float _DepthTest 4
pass
  blend 5 1 0 1
  depth-write 0
  depth-test _DepthTest
  cull 0
  vertex { world = ToWorld(position); tint = color; uv = uv0; gl_Position = ToClip(world); }
  fragment { result = EffectColor(); }
