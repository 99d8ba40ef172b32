# What all variants of the figure shader share: light with a rim, hit flash, dissolve, glow and tint.
keywords _CUSTOMGIROLELIGHT_ON DISCOLOURING_ON EMISSIONEFFECT_ON SECONDORDER BEHITREPLACE BEHIT_RIM Dissove RTMODE
include "Lib/Light"
color _Color 1 1 1 1
texture _MainTex white
float _MainLightIntensity 1
float _UseDefaultLightColor 0
float _ColorMask 15
float RTMODE 0
color _EmissionColor 0 0 0 1
float _EmissionBloomFactor 1
float _OutlinePixels 1.5
color _OutlineRimColor 1 1 1 1
float _OutlineRimPower 3
float _OutlineRimInt 1
float _StartRampY 0
float _ObjHeight 0
color _BeHitColor 1 1 1 1
float _BeHitThreshodAdd 0
float _BeHitThreshodReplace 0
float _BeHitStrength 1
color _BeHitRimColor 0 0 0 1
float _BeHitRimThreshod 1
float _BeHitRimPower 8
float _BeHitRimStrength 0
float _BeHitRimSmooth 0
color _DiscolouringColor 1 1 1 1
float _DiscolouringIntensity 1
float _DissoveHLIndensity 0
float _DissoveDirection 1
float _DissoveBorderMinY 0
float _DissoveBorderMaxY 2
float _DissoveThreshold 0
float _DissoveEdgeLenth 0.1
float _DissoveDistanceEffect 0.075
texture _DissoveNoiseTex grey
color _DissoveColor 1 1 1 1
vector _FakeLightPos
vector _FakeLightScale 1 1 1 1
color _FakeLightColor 1 1 1 1
float _FakeLightAttenStart 0
float _FakeLightAttenEnd 10
global float _CharacterBrightness 1
global float _CharactorHalfBodyBrightnessOffset 0
global color _CharactorHalfBodyBrightnessColor 1 1 1 1
global float _RoleFakeGILightIntensity 1
global color _RoleFakeGILightColor 1 1 1 1
global float _RoleFakeGISaturation 1
varying vec3 world
varying vec3 facing
varying vec4 paint
varying vec3 uv
code
{
    float Grey(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

    #ifdef VERTEX
    void PlaceFigure()
    {
        world = ToWorld(position);
        facing = ToWorldDirection(normal);
        paint = vec4(color.rgb * _Color.rgb, 1.0 - color.a);
        uv = vec3(TextureUv(_MainTex, uv0), position.y);
        PlaceHaze(world, facing, 1.0);
        gl_Position = ToClip(world);
        // the wick shines through the body and what the hands hold before it
        vec4 nearer = ToClip(world + normalize(_CameraPosition.xyz - world) * 0.45 * paint.w);
        gl_Position.z = nearer.z / nearer.w * gl_Position.w;
    }

    void PlaceOutline(float pixels)
    {
        PlaceFigure();
        vec2 side = (_ViewProjection * vec4(facing, 0.0)).xy * _ScreenSize.xy;
        side *= inversesqrt(max(dot(side, side), 0.000001));
        gl_Position.xy += side * _ScreenSize.zw * (pixels * _ScreenSize.y / 360.0) * gl_Position.w;
    }
    #endif

    #ifdef FRAGMENT
    vec3 Rim(vec3 normal, vec3 eye, vec3 albedo)
    {
        float edge = Band(1.0 - max(dot(normal, eye), 0.0), 0.68), behind = Band(dot(normal, cross(vec3(0.0, 1.0, 0.0), eye)) + normal.y * 0.4, 0.1);
        return mix(albedo, vec3(1.0, 0.945, 0.839), 0.6) * edge * behind * 0.35;
    }

    vec3 FigureColor()
    {
        vec3 n = normalize(facing), eye = normalize(_CameraPosition.xyz - world);
        vec3 albedo = paint.rgb * texture(_MainTex, uv.xy).rgb;
        vec4 direction = SunDirection();
        vec3 key = _UseDefaultLightColor > 0.5 || dot(_DirectionalLightColor.rgb, vec3(1.0)) <= 0.0 ? vec3(1.06, 0.98, 0.86) : _DirectionalLightColor.rgb;
        vec3 lit = ToonLight(albedo, n, world, direction, key * _MainLightIntensity);
        lit += Rim(n, eye, albedo) + albedo * haze.rgb;
        vec3 fake = _FakeLightPos.xyz - world;
        if (dot(_FakeLightPos.xyz, _FakeLightPos.xyz) > 0.0)
            lit += albedo * _FakeLightColor.rgb * (1.0 - smoothstep(_FakeLightAttenStart, _FakeLightAttenEnd, length(fake / max(_FakeLightScale.xyz, 0.001))));
        lit *= mix(_CharactorHalfBodyBrightnessColor.rgb, vec3(1.0), smoothstep(0.0, 0.6, uv.z - _CharactorHalfBodyBrightnessOffset)) * _CharacterBrightness;
        if (_ObjHeight > 0.0) lit *= mix(0.55, 1.0, clamp((world.y - _StartRampY) / _ObjHeight, 0.0, 1.0));
        #ifdef _CUSTOMGIROLELIGHT_ON
        lit = mix(vec3(Grey(lit)), lit, _RoleFakeGISaturation) * _RoleFakeGILightColor.rgb * _RoleFakeGILightIntensity;
        #endif
        #ifdef DISCOLOURING_ON
        lit *= _DiscolouringColor.rgb * _DiscolouringIntensity;
        #endif
        #ifdef SECONDORDER
        lit += vec3(1.0, 0.77, 0.35) * Band(1.0 - max(dot(n, eye), 0.0), 0.55) * (0.45 + 0.2 * sin(_Time * 4.0 + world.y * 5.0));
        #endif
        lit = mix(lit, paint.rgb * mix(vec3(1.5, 0.8, 0.4), vec3(1.6), smoothstep(0.35, 0.85, dot(n, eye))), paint.w);
        #ifdef EMISSIONEFFECT_ON
        // the wick burns higher, and the rest of the figure is a little warmer
        lit += _EmissionColor.rgb * _EmissionBloomFactor * mix(albedo * 0.5, vec3(1.0), paint.w);
        #endif
        lit = Finish(lit, world);
        #if defined(BEHITREPLACE) || defined(BEHIT_RIM)
        float edge = pow(1.0 - max(dot(n, eye), 0.0), max(_BeHitRimPower, 0.01) * 0.25);
        vec3 flash = _BeHitRimColor.rgb * _BeHitRimStrength * smoothstep(_BeHitRimThreshod - _BeHitRimSmooth - 0.001, _BeHitRimThreshod + _BeHitRimSmooth, edge);
        #ifdef BEHITREPLACE
        lit = mix(lit, _BeHitColor.rgb * _BeHitStrength, clamp(_BeHitThreshodReplace, 0.0, 1.0));
        #else
        lit += _BeHitColor.rgb * _BeHitStrength * _BeHitThreshodAdd;
        #endif
        lit += flash;
        #endif
        return lit;
    }

    /// Below 0 the figure is gone there; just above 0 lies the burning edge.
    float Remaining()
    {
        float height = clamp((world.y - _DissoveBorderMinY) / max(_DissoveBorderMaxY - _DissoveBorderMinY, 0.001), 0.0, 1.0);
        float noise = texture(_DissoveNoiseTex, TextureUv(_DissoveNoiseTex, world.xy)).r;
        if (_DissoveDirection < 0.0) height = 1.0 - height;
        return mix(height, noise, clamp(_DissoveDistanceEffect, 0.0, 1.0)) * 0.998 + 0.001 - _DissoveThreshold;
    }

    /// What a dissolving figure still shows; all of it while it doesn't dissolve.
    vec3 Dissolve(vec3 color)
    {
        #ifdef Dissove
        float left = Remaining();
        if (left < 0.0) discard;
        vec3 fire = _DissoveColor.rgb * min(1.0, 1.8 / max(max(_DissoveColor.r, _DissoveColor.g), max(_DissoveColor.b, 0.001)));
        float edge = _DissoveThreshold > 0.001 ? 1.0 - clamp(left / max(_DissoveEdgeLenth, 0.001), 0.0, 1.0) : 0.0;
        return mix(color, fire, max(edge * edge, clamp(_DissoveHLIndensity, 0.0, 1.0) * 0.5));
        #else
        return color;
        #endif
    }
    #endif
}
