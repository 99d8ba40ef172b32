# Light, added to what is behind it.
shader "Duskhollow/EffectAdd"
queue 3000
keywords _CONTROLLIGHT
include "Lib/Effect"
pass
  blend 5 1 0 1
  depth-write 0
  cull 0
  vertex { world = ToWorld(position); tint = color; uv = uv0; gl_Position = ToClip(world); }
  fragment { result = EffectColor(); }
