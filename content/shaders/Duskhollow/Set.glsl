# Everything that stands still: houses, cobbles, trees, hills.
shader "Duskhollow/Set"
include "Lib/Toon"
color _Color 1 1 1 1
texture _MainTex white
varying vec3 world
varying vec3 facing
varying vec3 paint
varying vec2 uv
pass
  vertex
  {
      world = ToWorld(position);
      facing = ToWorldDirection(normal);
      paint = color.rgb * _Color.rgb;
      uv = TextureUv(_MainTex, uv0);
      gl_Position = ToClip(world);
  }
  fragment
  {
      vec3 albedo = paint * texture(_MainTex, uv).rgb;
      vec3 lit = ToonLight(albedo, normalize(facing), SunShadow(world));
      result = vec4(SceneFog(lit, distance(world, _CameraPosition.xyz)), 1.0);
  }
pass depth
