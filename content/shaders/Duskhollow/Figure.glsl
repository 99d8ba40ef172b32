# The turned, glazed and folded people: the set's light, a rim from behind and a dark outline.
shader "Duskhollow/Figure"
include "Lib/Toon"
color _Color 1 1 1 1
texture _MainTex white
float _OutlinePixels 1.5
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
      vec3 n = normalize(facing), eye = normalize(_CameraPosition.xyz - world);
      vec3 albedo = paint * texture(_MainTex, uv).rgb;
      vec3 lit = ToonLight(albedo, n, SunShadow(world));
      float edge = Band(1.0 - max(dot(n, eye), 0.0), 0.68);
      float behind = Band(dot(n, cross(eye, vec3(0.0, 1.0, 0.0))) * -1.0 + n.y * 0.4, 0.1);
      lit += mix(albedo, vec3(1.0, 0.945, 0.839), 0.6) * edge * behind * 0.35;
      result = vec4(lit, 1.0);
  }
pass "outline"
  cull 1
  vertex
  {
      world = ToWorld(position);
      vec4 clip = ToClip(world);
      vec2 side = (_ViewProjection * vec4(ToWorldDirection(normal), 0.0)).xy;
      float thin = clamp(0.45 + position.y * 1.2, 0.45, 1.0);
      float width = _OutlinePixels * _ScreenSize.y / 720.0 * thin * 2.0;
      paint = color.rgb * _Color.rgb * 0.35;
      clip.xy += normalize(side * _ScreenSize.xy + 0.00001) * _ScreenSize.zw * width * clip.w;
      gl_Position = clip;
  }
  fragment { result = vec4(paint, 1.0); }
pass depth
