# Soft shapes over what is behind them.
shader "Duskhollow/Effect"
queue 3000
keywords _CONTROLLIGHT
include "Lib/Effect"
pass
  blend 5 10 1 10
  depth-write 0
  cull 0
  vertex { world = ToWorld(position); tint = color; uv = uv0; gl_Position = ToClip(world); }
  fragment { result = EffectColor(); }
