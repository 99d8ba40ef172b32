# Rain on the glass: small dots stay, large ones grow and dry, drops run down and leave a wet way.
# The pictures hold in red and green where a drop bends the light, in blue its moment, in alpha its shape.
shader "Hidden/PostProcessing/RainDrop"
global texture _MainTex black
texture _RainDropFlowTex grey
texture _RainDropTex grey
texture _RainDotTex grey
texture _RainSmallDotTex grey
float _DotSpeed 1
float _DropSpeed 1
float _RainIntensity 0
float _DotIntensity 0
float _DotIntensity1 0
float _DotOffsetClamp 1
float _DotSmallOffsetClamp 1
varying vec2 uv
code
{
    #ifdef FRAGMENT
    vec2 Bend(vec4 drop, float strength, float most)
    {
        return clamp((drop.rg * 2.0 - 1.0) * drop.a * strength, vec2(-most), vec2(most));
    }
    #endif
}
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 at = uv * vec2(_ScreenSize.x * _ScreenSize.w, 1.0);
      vec4 small_ = texture(_RainSmallDotTex, at * 2.6), dot_ = texture(_RainDotTex, at * 1.4);
      dot_.a *= smoothstep(0.0, 0.15, fract(dot_.b + _Time * _DotSpeed * 0.1)) * (1.0 - fract(dot_.b + _Time * _DotSpeed * 0.1));
      // each column runs at its own pace and wavers
      float column = floor(at.x * 7.0), pace = 0.6 + 0.8 * fract(sin(column * 91.7) * 437.5);
      float waver = (texture(_RainDropFlowTex, vec2(column * 0.13, at.y * 0.4 + _Time * 0.02)).r - 0.5) * 0.25;
      vec2 cell = vec2(fract(at.x * 7.0) + waver, at.y * 1.3 + _Time * _DropSpeed * 0.12 * pace + fract(column * 0.37));
      vec4 drop = texture(_RainDropTex, vec2(clamp(cell.x, 0.0, 1.0), cell.y));
      vec2 bent = Bend(drop, _RainIntensity, 1.0) + Bend(dot_, _DotIntensity, _DotOffsetClamp) + Bend(small_, _DotIntensity1, _DotSmallOffsetClamp);
      vec4 image = texture(_MainTex, uv + bent * 0.12);
      result = vec4(image.rgb * (1.0 + clamp(bent.y, -0.3, 0.3) * 0.5), image.a);
  }
