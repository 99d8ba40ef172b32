# A figure that turns to stone from its feet up.
shader "Scene/Toon/Toon - Standard - Rock"
include "Lib/Figure"
texture _VETex grey
float _VEValue 0
code
{
    #ifdef FRAGMENT
    /// How far the stone has come here, with a torn border.
    float Stone()
    {
        float torn = texture(_VETex, world.xy * 0.9).r * 0.35;
        return smoothstep(-0.04, 0.04, _VEValue * 2.1 - uv.z - torn);
    }
    #endif
}
pass
  vertex { PlaceFigure(); }
  fragment
  {
      float stone = Stone();
      vec3 n = normalize(facing), rock = mix(vec3(0.40, 0.40, 0.48), vec3(0.68, 0.66, 0.68), Grey(paint.rgb)) * (0.8 + 0.4 * texture(_VETex, world.xy * 2.3 + world.z).r);
      vec3 lit = ToonLight(rock, n, world, SunDirection(), SunColor());
      result = vec4(mix(FigureColor(), Finish(lit, world), stone), 1.0);
  }
pass "outline"
  cull 1
  vertex { PlaceOutline(_OutlinePixels); }
  fragment { result = vec4(Finish(mix(paint.rgb * 0.35, vec3(0.18, 0.18, 0.24), Stone()), world), 1.0); }
pass depth
