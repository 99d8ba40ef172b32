# Flames glow and faces do not: the bright part, blurred on ever smaller pictures, is laid back over the image.
shader "Hidden/PostProcessing/Bloom"
global texture _MainTex black
global float _Threshold 1
global float _Saturation 0
global vector _Offsets
global color _Color 1 1 1 1
global float _Intensity 0.05
global vector _BlendFactor 1 1 1 1
global texture _rtTemp0_0 black
global texture _rtTemp1_0 black
global texture _rtTemp2_0 black
global texture _rtTemp3_0 black
varying vec2 uv
code
{
    #ifdef FRAGMENT
    vec4 Merged(vec3 glow)
    {
        vec4 image = texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0);
        return vec4(image.rgb + glow * _Color.rgb * _Intensity * 4.0, image.a);
    }
    #endif
}
pass "bright"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec3 color = min(texture(_MainTex, uv).rgb, vec3(8.0));
      float light = max(color.r, max(color.g, color.b));
      color *= max(light - _Threshold, 0.0) / max(light, 0.0001);
      result = vec4(max(mix(vec3(dot(color, vec3(0.299, 0.587, 0.114))), color, 1.0 + _Saturation), 0.0), 1.0);
  }
pass "blur"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 step_ = _Offsets.xy * 0.5;
      vec3 sum = texture(_MainTex, uv).rgb * 0.28;
      sum += (texture(_MainTex, uv + step_).rgb + texture(_MainTex, uv - step_).rgb) * 0.24;
      sum += (texture(_MainTex, uv + step_ * 2.2).rgb + texture(_MainTex, uv - step_ * 2.2).rgb) * 0.12;
      result = vec4(sum, 1.0);
  }
pass "merge high"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      result = Merged(texture(_rtTemp0_0, uv).rgb * _BlendFactor.x + texture(_rtTemp1_0, uv).rgb * _BlendFactor.y
          + texture(_rtTemp2_0, uv).rgb * _BlendFactor.z + texture(_rtTemp3_0, uv).rgb * _BlendFactor.w);
  }
pass "merge medium"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      result = Merged((texture(_rtTemp1_0, uv).rgb * _BlendFactor.y + texture(_rtTemp2_0, uv).rgb * _BlendFactor.z + texture(_rtTemp3_0, uv).rgb * _BlendFactor.w) * 1.3);
  }
pass "merge low"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment { result = Merged((texture(_rtTemp2_0, uv).rgb * _BlendFactor.z + texture(_rtTemp3_0, uv).rgb * _BlendFactor.w) * 2.0); }
