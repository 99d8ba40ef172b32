# The light of Duskhollow: one warm key in three soft bands, a cool fill from the sky, shadows that tint toward heather.
# Then lamps, fog, filters, and the dimming while a skill is aimed.
keywords _CONTROLLIGHT _HEIGHT_FOG_ON _FOG_BETTER_ON _FOG_ON
global vector _DirectionalLightDir -0.616 0.559 -0.555 1
global color _DirectionalLightColor 1.06 0.98 0.86 1
global color _AmbientColor 0.05 0.08 0.13 1
global vector _CustomLightColor0
global vector _CustomLightColor1
global vector _CustomLightColor2
global vector _CustomLightColor3
global vector _CustomLightPosX
global vector _CustomLightPosY
global vector _CustomLightPosZ
global vector _CustomLightAtten
global vector _CustomLightExcludeRole
global float _distanceDecay 1
global float _ControlLightIntensity 1
global float _IsFilterColor 0
global color _FilterColor 1 1 1 1
float _ExcludeControlLight 0
float _Lighting 1
float _ShadowArea 0
global color _HeightFogColor 0.5 0.5 0.5 1
global float _HeightFogDensity 0.3
global float _HeightFogPower 1
global float _HeightFogStart 0
global float _HeightFogEnd 50
global color _FogDistColor 1 1 1 1
global color _FogHeightColor 1 1 1 1
global texture _FogDisturbTex grey
global float _FogDisturbIntensity 0.1
global float _FogDisturbSpeedX 0.3
global float _FogDisturbSpeedY 0.8
global float _FogDistDensity 1
global float _FogDistIntensity 1
global float _FogDistOffset 0
global float _FogHeightDensity 1
global float _FogHeightDistDensity 0
global float _FogHeightIntensity 1
global float _FogHeightBase 0
varying vec4 haze                         # light of the lamps, and how clear the air is
varying vec4 mist                         # what the drifting fog adds, and what it leaves
code
{
    const vec3 ShadowTint = vec3(0.752, 0.689, 0.847);

    float Band(float value, float at) { return smoothstep(at - 0.04, at + 0.04, value); }

    /// Where no sun is given, as where each figure brings its own light, the valley's evening lies over the land.
    bool HasSun() { return dot(_DirectionalLightDir.xyz, _DirectionalLightDir.xyz) > 0.01; }

    vec4 SunDirection() { return HasSun() ? _DirectionalLightDir : vec4(-0.616, 0.559, -0.555, 1.0); }

    vec3 SunColor() { return HasSun() ? _DirectionalLightColor.rgb : vec3(0.86, 0.80, 0.82); }

    vec3 SkyFill(vec3 normal) { return (HasSun() ? _AmbientColor.rgb : vec3(0.04, 0.06, 0.14)) * (0.5 + 0.5 * normal.y); }

    vec3 Lamp(vec3 world, vec3 normal, int i, vec4 color)
    {
        vec3 toward = vec3(_CustomLightPosX[i], _CustomLightPosY[i], _CustomLightPosZ[i]) - world;
        float far = dot(toward, toward), near = clamp(1.0 - far / max(_CustomLightAtten[i], 0.0001), 0.0, 1.0);
        float facing = dot(normal, toward) * inversesqrt(max(far, 0.0001));
        return color.rgb * near * near * (0.35 + 0.65 * smoothstep(-0.2, 0.5, facing)) / (1.0 + far * 0.02 * _distanceDecay);
    }

    vec3 Lamps(vec3 world, vec3 normal, float isRole)
    {
        if (_CustomLightAtten.x <= 0.0) return vec3(0.0);
        vec4 counts = 1.0 - _CustomLightExcludeRole * isRole;
        vec3 sum = Lamp(world, normal, 0, _CustomLightColor0) * counts.x;
        if (_CustomLightAtten.y > 0.0) sum += Lamp(world, normal, 1, _CustomLightColor1) * counts.y;
        if (_CustomLightAtten.z > 0.0) sum += Lamp(world, normal, 2, _CustomLightColor2) * counts.z;
        if (_CustomLightAtten.w > 0.0) sum += Lamp(world, normal, 3, _CustomLightColor3) * counts.w;
        return sum;
    }

    /// All of it changes slowly across a surface: once a corner is enough.
    #ifdef VERTEX
    void PlaceHaze(vec3 world, vec3 normal, float isRole)
    {
        float distance = length(world - _CameraPosition.xyz);
        haze = vec4(Lamps(world, normal, isRole), SceneClear(distance));
        #if defined(_FOG_BETTER_ON) || defined(_FOG_BETTER_SINGLE_ON)
        float swirl = (textureLod(_FogDisturbTex, world.xz * 0.02 + vec2(_FogDisturbSpeedX, _FogDisturbSpeedY) * _Time * 0.1, 0.0).r - 0.5) * _FogDisturbIntensity;
        float away = (1.0 - exp(-max(distance - _FogDistOffset, 0.0) * 0.01 * _FogDistDensity)) * _FogDistIntensity;
        float low = exp(-max(world.y - _FogHeightBase, 0.0) * _FogHeightDensity) * _FogHeightIntensity * clamp(distance * 0.01 * _FogHeightDistDensity, 0.0, 1.0);
        vec2 thick = clamp(vec2(away, low) * (1.0 + swirl), 0.0, 1.0);
        mist = vec4(mix(_FogDistColor.rgb * thick.x, _FogHeightColor.rgb, thick.y), (1.0 - thick.x) * (1.0 - thick.y));
        #endif
    }
    #endif

    #ifdef FRAGMENT
    vec3 Daylight(float facing, float clear, vec3 key)
    {
        return mix(ShadowTint * 0.78, key, 0.5 * (Band(facing, 0.02) + Band(facing, 0.5)) * (1.0 - _ShadowArea) * clear);
    }

    vec3 ToonLight(vec3 albedo, vec3 normal, vec3 world, vec4 direction, vec3 key)
    {
        return albedo * (Daylight(dot(normal, direction.xyz), SunShadow(world), key * direction.w) + SkyFill(normal));
    }

    vec3 Finish(vec3 color, vec3 world)
    {
        color *= _Lighting;
        color = mix(_SceneFogColor.rgb, color, haze.a);
        #ifdef _HEIGHT_FOG_ON
        float low = clamp((_HeightFogEnd - world.y) / max(_HeightFogEnd - _HeightFogStart, 0.001), 0.0, 1.0);
        color = mix(color, _HeightFogColor.rgb, clamp(pow(low, _HeightFogPower) * _HeightFogDensity, 0.0, 1.0));
        #endif
        #if defined(_FOG_BETTER_ON) || defined(_FOG_BETTER_SINGLE_ON)
        color = color * mist.a + mist.rgb;
        #endif
        #ifdef _CONTROLLIGHT
        color *= mix(_ControlLightIntensity, 1.0, _ExcludeControlLight);
        #endif
        if (_IsFilterColor > 0.5) color *= _FilterColor.rgb;
        return color;
    }
    #endif
}
