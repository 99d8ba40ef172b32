# How far each pixel lies from the edge of a picture's shape, grey where the edge is, and a soft second pass.
shader "Hidden/Tools/DistanceField"
global texture _MainTex black
float foreachCount 0
float width 1
float height 1
float scale 1
float factor 1
float edgeOffset 0.1
varying vec2 uv
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 texel = 1.0 / vec2(width, height);
      int reach = foreachCount > 0.0 ? int(foreachCount) : 16;
      bool inside = texture(_MainTex, uv).a >= 0.5;
      float nearest = float(reach);
      for (int y = -reach; y <= reach; y++)
      {
          for (int x = -reach; x <= reach; x++)
          {
              vec2 way = vec2(x, y);
              if (texture(_MainTex, uv + way * texel).a >= 0.5 != inside) nearest = min(nearest, length(way));
          }
      }
      float far = nearest / float(reach) * 0.5 * factor;
      result = vec4(vec3(1.0), clamp(0.5 + (inside ? far : -far) + edgeOffset * reach / scale, 0.0, 1.0));
  }
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = uv0; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec2 texel = 1.0 / vec2(width, height);
      vec4 sum = vec4(0.0);
      for (int y = -1; y <= 1; y++)
          for (int x = -1; x <= 1; x++) sum += texture(_MainTex, uv + vec2(x, y) * texel);
      result = sum / 9.0;
  }
