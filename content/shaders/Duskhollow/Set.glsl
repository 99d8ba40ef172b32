# Everything that stands still: houses, cobbles, trees, hills. It fades when it hides a hero. Lit glass has a vertex alpha of 0.
# Its colours are those of its corners; with _PICTURE_ON there is a picture on it.
shader "Duskhollow/Set"
keywords _PICTURE_ON _ALPHA_ON _FOG_BETTER_SINGLE_ON _CUSTOMGILIGHT_ON LIGHTMAP_ON SNOW_ON RAINRIPPLE_ON CUSTOM_COLOR_GRADING_ON
include "Lib/Light"
color _Color 1 1 1 1
color _TintColor 1 1 1 1
texture _MainTex white
texture _LightMap_1 white
texture _LightMap_2 white
float _Glow 1.15
float _srcBlend 1
float _dstBlend 0
float _srcAlphaBlend 1
float _dstAlphaBlend 0
float _ZWrite 1
float _colorMask 15
global float _FakeGILightIntensity 1
global color _FakeGILightColor 1 1 1 1
global color _WaterTint 1 1 1 1
global float _WaterDepth 0.2
global float _WaterIntensity 0
global texture _WaterMask white
global float _WaterMaskScale 2
global texture _WaterNorm normal
global texture _RainRippleNorm normal
global vector _RainRippleWaterTill 2 2 5 5
global texture _SnowTex white
global float _SnowSize 1
global float _SnowIntensity 0
global texture _SnowMaskTex white
global float _SnowMaskSize 1
global color _ColorFilter 1 1 1 1
global color _ChannelMixerRed 1 0 0 1
global color _ChannelMixerGreen 0 1 0 1
global color _ChannelMixerBlue 0 0 1 1
global vector _Lift 0 0 0 0
global vector _InvGamma 1 1 1 0
global vector _Gain 1 1 1 0
varying vec3 world
varying vec3 facing
varying vec4 paint
varying vec4 uv
varying vec4 sun                          # the place in its shadow map, and the angle to it
pass
  blend _srcBlend _dstBlend _srcAlphaBlend _dstAlphaBlend
  depth-write _ZWrite
  color-mask _colorMask
  vertex
  {
      world = ToWorld(position);
      facing = ToWorldDirection(normal);
      paint = vec4(color.rgb * _Color.rgb * _TintColor.rgb, 1.0 - color.a);
      uv = vec4(TextureUv(_MainTex, uv0), uv1);
      PlaceHaze(world, facing, 0.0);
      #ifndef RAINRIPPLE_ON
      sun = vec4(SunPlace(world), dot(facing, SunDirection().xyz));
      haze.rgb += SkyFill(facing);
      #endif
      haze.a = mix(haze.a, 1.0, paint.a * 0.85);   // what glows shines through the haze
      #if defined(_FOG_BETTER_ON) || defined(_FOG_BETTER_SINGLE_ON)
      mist = mix(mist, vec4(0.0, 0.0, 0.0, 1.0), paint.a * 0.85);
      #endif
      gl_Position = ToClip(world);
  }
  fragment
  {
      vec3 n = normalize(facing), albedo = paint.rgb;
      #ifdef _PICTURE_ON
      albedo *= texture(_MainTex, uv.xy).rgb;
      #endif
      #ifdef SNOW_ON
      float snow = smoothstep(0.35, 0.75, n.y + texture(_SnowMaskTex, world.xz * 0.2 * _SnowMaskSize).r * 0.3 - 0.3) * clamp(_SnowIntensity, 0.0, 1.0);
      albedo = mix(albedo, texture(_SnowTex, world.xz * 0.3 * _SnowSize).rgb * vec3(0.93, 0.95, 1.0), snow);
      #endif
      #ifdef RAINRIPPLE_ON
      // puddles where the mask is bright, wet stone around them; each ring is born, grows and is gone
      float level = smoothstep(0.6, 0.95, n.y), rain = clamp(_WaterIntensity * 2.5, 0.0, 1.0);
      float puddle = smoothstep(0.75 - 0.45 * rain, 0.9 - 0.4 * rain, texture(_WaterMask, world.xz * 0.1 * _WaterMaskScale).r) * level * step(0.01, rain);
      vec2 ripple = texture(_WaterNorm, world.xz * 0.1 * _RainRippleWaterTill.zw - _Time * 0.05).xy - 0.5;
      for (int i = 0; i < 2; i++)
      {
          float age = _Time * 1.4 + float(i) * 0.5, born = floor(age);
          ripple += (texture(_RainRippleNorm, (world.xz + fract(sin(born * vec2(12.9, 78.2)) * 437.5) * 9.0) * 0.2 * _RainRippleWaterTill.xy).xy - 0.5) * 2.0 * sin(fract(age) * 3.1416);
      }
      albedo *= mix(vec3(1.0), _WaterTint.rgb * (1.0 - _WaterDepth), max(puddle, level * rain * 0.6));
      n = normalize(mix(n, vec3(ripple.x, 1.0, ripple.y), puddle));
      #endif
      #ifdef RAINRIPPLE_ON
      vec3 lit = ToonLight(albedo, n, world, SunDirection(), SunColor()) + albedo * haze.rgb;
      #else
      vec3 lit = albedo * (Daylight(sun.w, SunShadowAt(sun.xyz), SunColor() * SunDirection().w) + haze.rgb);
      #endif
      #ifdef LIGHTMAP_ON
      lit *= Lightmap(uv.zw) * mix(texture(_LightMap_1, uv.zw).rgb, texture(_LightMap_2, uv.zw).rgb, 0.5);
      #endif
      #ifdef _CUSTOMGILIGHT_ON
      lit *= _FakeGILightColor.rgb * _FakeGILightIntensity;
      #endif
      lit = mix(lit, albedo * _Glow, paint.a);
      #ifdef RAINRIPPLE_ON
      vec3 toEye = normalize(_CameraPosition.xyz - world);
      float mirrored = 0.12 + 0.6 * pow(1.0 - clamp(dot(n, toEye), 0.0, 1.0), 3.0);
      lit = mix(lit, mix(_SceneFogColor.rgb * 1.5, SunColor() * vec3(0.95, 0.62, 0.5), clamp(0.15 + ripple.y * 0.7, 0.0, 1.0)), puddle * mirrored);
      #endif
      lit = Finish(lit, world);
      #ifdef CUSTOM_COLOR_GRADING_ON
      // lamps keep their colour at any hour
      vec3 graded = lit * _ColorFilter.rgb;
      graded = vec3(dot(graded, _ChannelMixerRed.rgb), dot(graded, _ChannelMixerGreen.rgb), dot(graded, _ChannelMixerBlue.rgb));
      lit = mix(pow(max(graded * _Gain.rgb + _Lift.rgb, 0.0), max(_InvGamma.rgb, 0.001)), lit, paint.a * 0.85);
      #endif
      float alpha = 1.0;
      #ifdef _ALPHA_ON
      alpha = _TintColor.a * _Color.a;
      #endif
      result = vec4(lit, alpha);
  }
pass depth
