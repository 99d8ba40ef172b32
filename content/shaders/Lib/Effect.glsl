# Particles, trails, lines and effect meshes: soft greyscale shapes, tinted. They scroll, are masked, and stay inside
# the part of the interface that they belong to.
color _TintColor 1 1 1 1
texture _MainTex white
texture _MaskTex white
texture _DetailTex white
texture _DistortTex grey
vector _Scroll 0 0 0 0
float _Distortion 0
float _Brightness 1
float _InverseControlSpeed 0
float _Rotation 0
float _Main_Rotation 0
float _Mask_Rotation 0
float _VEValue 1
float _UVClip 1
float _UseClipRect 0
vector _ClipRect -100000 -100000 100000 100000
float _ExcludeControlLight 0
global vector _MaskClip 0 0 1 1
global float _ControlEffLightIntensity 1
varying vec4 tint
varying vec2 uv
varying vec3 world
code
{
    vec2 Turned(vec2 at, float degrees)
    {
        float s = sin(radians(degrees)), c = cos(radians(degrees));
        at -= 0.5;
        return vec2(at.x * c - at.y * s, at.x * s + at.y * c) + 0.5;
    }

    #ifdef FRAGMENT
    vec4 EffectColor()
    {
        vec2 screen = gl_FragCoord.xy * _ScreenSize.zw;
        if (any(lessThan(screen, _MaskClip.xy)) || any(greaterThan(screen, _MaskClip.zw))) discard;
        if (_UseClipRect > 0.5 && (any(lessThan(world.xy, _ClipRect.xy)) || any(greaterThan(world.xy, _ClipRect.zw)))) discard;
        if (uv.y > _VEValue) discard;
        float time = _Time * (1.0 - _InverseControlSpeed);
        vec2 at = uv;
        if (_Distortion > 0.0) at += (texture(_DistortTex, TextureUv(_DistortTex, uv) + _Scroll.zw * time).rg - 0.5) * _Distortion;
        vec4 shape = texture(_MainTex, TextureUv(_MainTex, Turned(at, _Main_Rotation)) + _Scroll.xy * time);
        shape.a *= texture(_MaskTex, TextureUv(_MaskTex, Turned(uv, _Mask_Rotation + _Rotation))).r;
        float detail = texture(_DetailTex, TextureUv(_DetailTex, uv)).r;
        if (_UVClip < 1.0) shape.a *= smoothstep(_UVClip + 0.001, _UVClip - 0.08, detail * 0.999);
        vec4 color = shape * tint * _TintColor;
        color.rgb *= _Brightness;
        #ifdef _CONTROLLIGHT
        color.rgb *= mix(_ControlEffLightIntensity, 1.0, _ExcludeControlLight);
        #endif
        return color;
    }
    #endif
}
