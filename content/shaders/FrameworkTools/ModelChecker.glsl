# What a model is made of, for those who make them. The type chooses: 0 a texture, 1 which way its faces look, 2 its places in the
# texture, 3 the colours of its corners, 4 its fronts in green and its backs in red.
shader "FrameworkTools/ModelChecker"
queue 2000
float _checkType 0
texture _MainTex white
varying vec2 uv
varying vec3 facing
varying vec4 paint
pass
  cull 0
  vertex
  {
      uv = uv0;
      paint = color;
      facing = ToWorldDirection(normal);
      gl_Position = ToClip(ToWorld(position));
  }
  fragment
  {
      vec3 n = normalize(facing), shown = texture(_MainTex, uv).rgb;
      int type = int(_checkType + 0.5);
      if (type == 1) shown = n * 0.5 + 0.5;
      else if (type == 2)
      {
          vec2 square = floor(uv * 16.0);
          shown = vec3(fract(uv), 0.4) * (mod(square.x + square.y, 2.0) < 0.5 ? 1.0 : 0.7);
      }
      else if (type == 3) shown = paint.rgb;
      else if (type == 4) shown = gl_FrontFacing ? vec3(0.35, 0.75, 0.4) : vec3(0.85, 0.25, 0.2);
      if (type == 0 || type > 2) shown *= 0.75 + 0.25 * n.y;
      result = vec4(shown, 1.0);
  }
pass depth
