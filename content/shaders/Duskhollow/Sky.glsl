# The hour when lamps are lit: a glow behind the hills, dusk above, the first stars and a paper moon.
shader "Duskhollow/Sky"
queue 2499
color _Color 1 1 1 1
float _Lighting 1
color _Low 0.949 0.451 0.239 1
color _Middle 0.549 0.420 0.659 1
color _High 0.165 0.188 0.357 1
float _Stars 1
float _Glow 0.75
vector _Moon -0.082 0.178 1 0.037
varying vec3 toward
code
{
    #ifdef FRAGMENT
    /// Brightest where the sun went down, just below the edge of the hills.
    vec3 Dusk(vec3 d)
    {
        vec3 color = mix(mix(_Low.rgb, vec3(1.0, 0.83, 0.56), _Glow), _Low.rgb, smoothstep(-0.09, 0.03, d.y));
        color = mix(color, _Middle.rgb, smoothstep(-0.02, 0.2, d.y));
        return mix(color, _High.rgb, smoothstep(0.12, 0.6, d.y));
    }

    vec3 WithMoon(vec3 color, vec3 d)
    {
        vec3 moon = normalize(_Moon.xyz), right = normalize(vec3(moon.z, 0.0, -moon.x));
        vec2 at = vec2(dot(d, right), dot(d, cross(moon, right))) / _Moon.w;
        float away = length(at);
        vec3 face = mix(vec3(1.0, 0.94, 0.78), vec3(0.86, 0.74, 0.66), smoothstep(-0.5, 1.3, at.x * 0.7 - at.y * 0.6));
        for (int i = 0; i < 4; i++)
        {
            vec3 dent = i == 0 ? vec3(-0.3, 0.32, 0.26) : i == 1 ? vec3(0.38, -0.06, 0.18) : i == 2 ? vec3(-0.12, -0.42, 0.21) : vec3(0.26, 0.52, 0.11);
            face *= 1.0 - 0.1 * smoothstep(dent.z, dent.z * 0.8, length(at - dent.xy));
        }
        return mix(color + vec3(1.0, 0.82, 0.6) * 0.34 * exp(-max(away - 1.0, 0.0) * 1.5), face, smoothstep(1.0, 0.96, away));
    }

    vec4 Finished(vec3 color, vec3 d)
    {
        if (_Moon.w > 0.0 && dot(d, _Moon.xyz) > 0.0) color = WithMoon(color, d);
        color *= _Color.rgb * _Lighting;
        // thick fog also hides the hills' sky
        if (_SceneFogParameters.x == 3.0) color = mix(_SceneFogColor.rgb, color, max(SceneClear(20.0), 0.7 * smoothstep(0.15, 0.9, d.y)));
        return vec4(color, 1.0);
    }
    #endif
}
detail 230
pass
  cull 0
  depth-write 0
  vertex { toward = position; gl_Position = ToClip(ToWorld(position)).xyww; }
  fragment
  {
      vec3 d = normalize(toward), color = Dusk(d);
      if (d.y > 0.2 && _Stars > 0.0)
      {
          vec2 cell = vec2(atan(d.x, d.z) * 26.0, d.y * 34.0), id = floor(cell);
          float chance = fract(sin(dot(id, vec2(127.1, 311.7))) * 43758.5);
          float star = smoothstep(0.09, 0.02, length(fract(cell) - 0.5 + (chance - 0.5) * 0.6)) * step(0.86, chance) * smoothstep(0.22, 0.5, d.y);
          color += star * _Stars * (0.6 + 0.3 * sin(_Time * 2.0 + chance * 90.0));
      }
      result = Finished(color, d);
  }
# in a mirror and in the lightest picture nobody counts the stars
detail 210
pass
  cull 0
  depth-write 0
  vertex { toward = position; gl_Position = ToClip(ToWorld(position)).xyww; }
  fragment { vec3 d = normalize(toward); result = Finished(Dusk(d), d); }
