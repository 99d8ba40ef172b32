# Blades of a meadow. They sway in the wind, lie down before whoever walks through, and sink into the ground far away.
shader "Hidden/GrassRendering/GrassInstance"
keywords _FOG_BETTER_SINGLE_ON
include "Lib/Light"
color _ColorTop 0.72 0.78 0.42 1
color _ColorMid 0.42 0.56 0.36 1
color _ColorButtom 0.22 0.33 0.32 1
color _ColorShadow 0 0 0 1
float _fShadowIntensity 0.5
float _fDistance 100
instance vector _InstanceColor
global vector g_vWindDir
global vector g_vWindInfo
global vector g_avCollisionPosition[2]
global vector g_avCollisionInfo[2]
varying vec3 world
varying vec3 paint                        # in the light of the sun where the blade stands
code
{
    #ifdef VERTEX
    /// Force, speed and range of the wind; gusts run over the meadow.
    vec2 Sway(vec3 root)
    {
        float gust = dot(root.xz, g_vWindDir.xy) * 0.7 - _Time * g_vWindInfo.y;
        float own = fract(sin(dot(root.xz, vec2(12.9898, 78.233))) * 43758.5) * 6.2832;
        return g_vWindDir.xy * (g_vWindInfo.x + sin(gust) * g_vWindInfo.z) + vec2(cos(own), sin(own)) * sin(_Time * g_vWindInfo.y * 1.7 + own) * g_vWindInfo.z * 0.3;
    }

    vec2 Bend(vec3 root, int i)
    {
        vec4 who = g_avCollisionPosition[i], how = g_avCollisionInfo[i];
        vec2 way = root.xz - who.xz;
        float far = max(length(way), 0.001), near = clamp(1.0 - far / max(how.x, 0.001), 0.0, 1.0) * step(abs(root.y - who.y), how.x);
        return way / far * near * near * how.y * (0.25 + 0.03 * sin(_Time * 9.0 + far * 6.0) * how.z);
    }

    void PlaceBlade()
    {
        vec3 root = ToWorld(vec3(0.0)), tip = ToWorld(position);
        float height = tip.y - root.y, away = length(root - _CameraPosition.xyz);
        vec2 lean = Sway(root) + Bend(root, 0) + Bend(root, 1);
        lean *= min(1.0, 1.6 / max(length(lean), 0.001)) * height;
        world = tip + vec3(lean.x, -dot(lean, lean) / max(height * 2.6, 0.001), lean.y);
        world.y = mix(world.y, root.y, smoothstep(0.8, 1.0, away / _fDistance));
        gl_Position = ToClip(world);
    }
    #endif
}
pass
  cull 0
  vertex
  {
      PlaceBlade();
      float up = uv0.y;
      vec3 own = (up < 0.5 ? mix(_ColorButtom.rgb, _ColorMid.rgb, up * 2.0) : mix(_ColorMid.rgb, _ColorTop.rgb, up * 2.0 - 1.0)) * _InstanceColor.rgb;
      PlaceHaze(world, vec3(0.0, 1.0, 0.0), 0.0);
      paint = mix(_ColorShadow.rgb, own * SunColor(), mix(_fShadowIntensity, 1.0, SunShadow(ToWorld(vec3(0.0))))) + own * haze.rgb;
  }
  fragment { result = vec4(Finish(paint, world), 1.0); }
pass depth
  cull 0
  vertex { PlaceBlade(); }
