# Light that breaks through between dark things, in shafts that come from one place.
shader "Hidden/PostProcessing/SunShafts"
global texture _MainTex black
global texture _LightMap black
global texture _FirstSample black
vector _MyLightPos 0.5 0.5 0 0
float _LightIntensity 0.2
float _Offset 1
float _Quality 5
color _Color 0.2 0.2 0.2 1
texture _MaskTex white
varying vec2 uv
code
{
    #ifdef FRAGMENT
    /// Along the line to the light; each turn starts a little elsewhere, so that few samples make no rings.
    vec3 TowardsLight(sampler2D map, float reach)
    {
        int count = int(max(_Quality, 1.0));
        vec2 way = (_MyLightPos.xy - uv) * reach / float(count);
        vec2 at = uv + way * fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453);
        vec3 sum = vec3(0.0);
        for (int i = 0; i < count; i++) sum += texture(map, at + way * float(i)).rgb * (1.0 - 0.5 * float(i) / float(count));
        return sum / float(count);
    }
    #endif
}
pass "light map"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec3 color = min(texture(_MainTex, uv).rgb, vec3(2.0));
      vec2 away = (uv - _MyLightPos.xy) * vec2(_ScreenSize.x * _ScreenSize.w, 1.0);
      float near = 1.0 - smoothstep(0.05, 0.75, length(away)), open = smoothstep(25.0, 60.0, SceneDepth(uv));
      result = vec4(color * near * near * open * _LightIntensity * 5.0, 1.0);
  }
pass "rays"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment { result = vec4(TowardsLight(_LightMap, 0.45 * _Offset), 1.0); }
pass "merge"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec4 image = texture(_MainTex, uv);
      vec3 shafts = TowardsLight(_FirstSample, 0.3 * _Offset) + texture(_LightMap, uv).rgb * 0.15;
      result = vec4(image.rgb + shafts * _Color.rgb * 5.0 * texture(_MaskTex, uv).r, image.a);
  }
