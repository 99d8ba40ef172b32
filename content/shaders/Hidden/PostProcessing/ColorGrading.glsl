# The mood of a scene: a table of colours, then tint, hue, saturation, brightness and contrast.
shader "Hidden/PostProcessing/ColorGrading"
global texture _MainTex black
global texture _ClutTex white
global float _COLORS 4
global color _TintColor 1 1 1 1
global float _Hue 0
global float _Saturation 1
global float _Brightness 1
global float _Contrast 1
varying vec2 uv
code
{
    #ifdef FRAGMENT
    /// A strip of as many squares as it is high; any other picture is no table.
    vec3 LookUp(vec3 color)
    {
        vec2 size = vec2(textureSize(_ClutTex, 0));
        if (size.x != _COLORS * _COLORS) return color;
        vec3 cell = clamp(color, 0.0, 1.0) * (_COLORS - 1.0);
        vec2 at = vec2(floor(cell.b) * _COLORS + cell.r + 0.5, cell.g + 0.5) / size;
        vec2 next = vec2(min(floor(cell.b) + 1.0, _COLORS - 1.0) * _COLORS + cell.r + 0.5, cell.g + 0.5) / size;
        return mix(texture(_ClutTex, at).rgb, texture(_ClutTex, next).rgb, fract(cell.b));
    }

    /// Around the grey axis.
    vec3 TurnHue(vec3 color, float degrees)
    {
        const vec3 axis = vec3(0.57735);
        float s = sin(radians(degrees)), c = cos(radians(degrees));
        return color * c + cross(axis, color) * s + axis * dot(axis, color) * (1.0 - c);
    }
    #endif
}
pass
  depth-write 0
  depth-test 8
  cull 0
  vertex { uv = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }
  fragment
  {
      vec4 image = texture(_MainTex, uv);
      vec3 color = LookUp(image.rgb) * _TintColor.rgb;
      if (_Hue != 0.0) color = TurnHue(color, _Hue);
      color = mix(vec3(dot(color, vec3(0.299, 0.587, 0.114))), color, _Saturation) * _Brightness;
      result = vec4(max((color - 0.5) * _Contrast + 0.5, 0.0), image.a);
  }
