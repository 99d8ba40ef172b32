# A pond: the mirrored court, broken by slow waves, clear at the edge and dark where it is deep.
shader "Duskhollow/Water"
queue 2600
keywords _GLOBAL_MIRRORREFLECT_OFF _FOG_BETTER_SINGLE_ON
include "Lib/Light"
color _Color 1 1 1 1
color _Shallow 0.42 0.62 0.66 0.35
color _Deep 0.10 0.16 0.30 0.94
color _Foam 0.86 0.93 0.95 1
texture _ReflectionTex grey
texture _WaveTex normal
float _WaveSize 0.22
float _WaveSpeed 0.03
float _WaveHeight 0.012
float _Depth 0.6
varying vec3 world
varying float away
code
{
    #ifdef FRAGMENT
    vec2 Wave(float size, vec2 drift) { return texture(_WaveTex, world.xz * _WaveSize * size + drift * _Time * _WaveSpeed).xy * 2.0 - 1.0; }

    vec2 Waves() { return Wave(1.0, vec2(1.0, 0.4)) + Wave(1.9, vec2(-0.6, 0.8)) * 0.6; }

    /// More of the sky the flatter one looks.
    float Mirroring(vec3 toEye) { return 0.25 + 0.65 * pow(1.0 - clamp(toEye.y, 0.0, 1.0), 2.5); }

    vec3 Mirrored(vec2 wave, vec3 toEye)
    {
        #ifdef _GLOBAL_MIRRORREFLECT_OFF
        return mix(vec3(0.55, 0.42, 0.66), vec3(0.95, 0.6, 0.45), pow(1.0 - clamp(toEye.y, 0.0, 1.0), 4.0));
        #else
        return texture(_ReflectionTex, gl_FragCoord.xy * _ScreenSize.zw + wave * _WaveHeight).rgb;
        #endif
    }

    vec3 Surface(vec3 body, vec2 wave)
    {
        vec3 toEye = normalize(_CameraPosition.xyz - world);
        vec3 light = normalize(vec3(wave.x * 0.5, 1.0, wave.y * 0.5));
        float glint = pow(max(dot(reflect(-toEye, light), SunDirection().xyz), 0.0), 60.0);
        return Finish(mix(body, Mirrored(wave, toEye), Mirroring(toEye)) * _Color.rgb + SunColor() * glint * 0.6 + body * haze.rgb, world);
    }
    #endif
}
detail 300
pass
  blend 5 10 1 10
  depth-write 0
  vertex { world = ToWorld(position); away = -(_View * vec4(world, 1.0)).z; PlaceHaze(world, vec3(0.0, 1.0, 0.0), 0.0); gl_Position = ToClip(world); }
  fragment
  {
      vec2 wave = Waves();
      float deep = clamp((SceneDepth(gl_FragCoord.xy * _ScreenSize.zw) - away) / _Depth, 0.0, 1.0);
      vec4 body = mix(_Shallow, _Deep, smoothstep(0.0, 1.0, deep));
      float foam = Band(0.12 + wave.x * 0.05 + 0.03 * sin(_Time * 1.3 + world.x * 3.0), deep + 0.02);
      result = vec4(mix(Surface(body.rgb, wave), _Foam.rgb, foam * 0.7), mix(body.a, 0.9, foam) * clamp(deep * 12.0, 0.0, 1.0));
  }
detail 200
pass
  blend 5 10 1 10
  depth-write 0
  vertex { world = ToWorld(position); away = 0.0; PlaceHaze(world, vec3(0.0, 1.0, 0.0), 0.0); gl_Position = ToClip(world); }
  fragment { vec2 wave = Waves(); result = vec4(Surface(_Deep.rgb, wave), _Deep.a); }
detail 100
pass
  blend 5 10 1 10
  depth-write 0
  vertex { world = ToWorld(position); away = 0.0; PlaceHaze(world, vec3(0.0, 1.0, 0.0), 0.0); gl_Position = ToClip(world); }
  fragment { result = vec4(Surface(_Deep.rgb, vec2(0.0)), _Deep.a); }
