# Petrified: the figure in grey, with cracks that run around it.
shader "Duskhollow/Stone"
include "Lib/Figure"
code
{
    /// How far the border to the next stone is, looking only at the eight cells around the nearest corner.
    float Cell(vec3 p)
    {
        vec3 at = floor(p - 0.5), part = p - at;
        float first = 8.0, second = 8.0;
        for (int i = 0; i < 8; i++)
        {
            vec3 offset = vec3(float(i & 1), float(i >> 1 & 1), float(i >> 2)), seed = at + offset;
            vec3 away = offset + 0.2 + 0.6 * fract(sin(vec3(dot(seed, vec3(127.1, 311.7, 74.7)), dot(seed, vec3(269.5, 183.3, 246.1)), dot(seed, vec3(113.5, 271.9, 124.6)))) * 43758.5) - part;
            float far = dot(away, away);
            second = min(second, max(first, far));
            first = min(first, far);
        }
        return sqrt(second) - sqrt(first);
    }
}
pass
  vertex { PlaceFigure(); }
  fragment
  {
      vec3 n = normalize(facing), rock = mix(vec3(0.42, 0.42, 0.50), vec3(0.70, 0.68, 0.70), Grey(paint.rgb));
      float crack = smoothstep(0.02, 0.07, Cell(vec3(world.xz * 5.0, uv.z * 5.0)));
      vec3 lit = ToonLight(rock * mix(0.45, 1.0, crack), n, world, SunDirection(), SunColor());
      result = vec4(Finish(lit, world), 1.0);
  }
pass "outline"
  cull 1
  vertex { PlaceOutline(_OutlinePixels); }
  fragment { result = vec4(Finish(vec3(0.18, 0.18, 0.24), world), 1.0); }
pass depth
