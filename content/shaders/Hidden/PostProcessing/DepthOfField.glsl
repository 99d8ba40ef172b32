# What lies nearer or farther than the eye looks, or outside of a painted mask, is soft.
shader "Hidden/PostProcessing/DepthOfField"
global texture _MainTex black
global texture _rtTemp1 black
global texture _Mask white
global vector _Offsets
global vector _DepthOfFieldParams 0 5 10 5
varying vec2 uv
code
{
    #ifdef FRAGMENT
    vec4 Soften(float amount)
    {
        vec4 sharp = texture(_MainTex, uv);
        return vec4(mix(sharp.rgb, texture(_rtTemp1, uv).rgb, amount), sharp.a);
    }
    #endif
}
pass "reduce"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
      result = 0.25 * (texture(_MainTex, uv + texel) + texture(_MainTex, uv - texel) + texture(_MainTex, uv + texel * vec2(1.0, -1.0)) + texture(_MainTex, uv + texel * vec2(-1.0, 1.0)));
  }
pass "blur"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec4 sum = texture(_MainTex, uv) * 0.24;
      sum += (texture(_MainTex, uv + _Offsets.xy) + texture(_MainTex, uv - _Offsets.xy)) * 0.22;
      sum += (texture(_MainTex, uv + _Offsets.xy * 2.0) + texture(_MainTex, uv - _Offsets.xy * 2.0)) * 0.16;
      result = sum;
  }
pass "by distance"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      float far = SceneDepth(uv);
      vec2 outside = vec2(_DepthOfFieldParams.x - far, far - _DepthOfFieldParams.z) / max(_DepthOfFieldParams.yw, 0.001);
      result = Soften(smoothstep(0.0, 1.0, max(outside.x, outside.y)));
  }
pass "by mask"
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment { result = Soften(texture(_Mask, uv).r); }
