/*
 * Supplies the engine values and GLSL functions that ShaderBuilder copies into a variant when its
 * text mentions their names. Values declares each engine value with its default, and ShaderProgram
 * fills it from Shader.Globals when the material sets none. Functions is walked once from top to
 * bottom, so its order is part of how it works: callees stand before callers, and ShaderBuilder
 * names the callees of a mentioned function beforehand. Without the SUN_SHADOW keyword the sun
 * functions shrink to constants, and SunShadow returns 1, fully lit.
 */
namespace Engine.Graphics;

/// <summary>What every shader may use without declaring it: engine values and functions.</summary>
internal static class ShaderLibrary
{
    /// <summary>
    /// These must stand above Values, as static fields are set in textual order. The functions fix
    /// what the vectors hold. _SunParameters: x strength, y size of one map cell in 0 to 1
    /// coordinates, z above 0.5 blends four cells, w is subtracted from the depth before comparing.
    /// _SceneFogParameters: x chooses linear (1), exponential (2) or squared exponential (3), any
    /// other value gives no fog; y is density, z and w are start and end. Linear from 10 to 50 at
    /// distance 20 leaves (50 - 20) / 40 = 0.75 of the colour.
    /// </summary>
    public static readonly ShaderProperty View = "_View", Projection = "_Projection", ViewProjection = "_ViewProjection",
        CameraPosition = "_CameraPosition", ScreenSize = "_ScreenSize", Time = "_Time", ReceiveShadows = "_ReceiveShadows",
        DepthTexture = "_SceneDepthTexture", SunShadowMap = "_SunShadowMap", SunMatrix = "_SunMatrix", SunParameters = "_SunParameters",
        FogColor = "_SceneFogColor", FogParameters = "_SceneFogParameters",
        LightmapColor = "_SceneLightmap", LightmapArea = "_SceneLightmapArea";

    /// <summary>On while the sun's shadow map is there; without it nobody pays for looking.</summary>
    public const string SunShadowKeyword = "SUN_SHADOW";

    /// <summary>Screen size: width, height and their inverses.</summary>
    public static readonly DeclaredValue[] Values =
    [
        Global(View, ValueKind.Matrix), Global(Projection, ValueKind.Matrix), Global(ViewProjection, ValueKind.Matrix),
        Global(CameraPosition, ValueKind.Vector), Global(ScreenSize, ValueKind.Vector), Global(Time, ValueKind.Float),
        Global(ReceiveShadows, ValueKind.Float) with { Default = Vector4.One },
        Global(DepthTexture, ValueKind.Texture), Global(SunShadowMap, ValueKind.Texture), Global(SunMatrix, ValueKind.Matrix),
        Global(SunParameters, ValueKind.Vector), Global(FogColor, ValueKind.Vector), Global(FogParameters, ValueKind.Vector),
        Global(LightmapColor, ValueKind.Texture) with { DefaultTexture = "white" }, Global(LightmapArea, ValueKind.Vector) with { Default = new(1, 1, 0, 0) },
    ];

    /// <summary>Later functions may call earlier ones.</summary>
    public static readonly (string Name, bool VertexOnly, string Text)[] Functions =
    [
        ("ToWorld", true, """
            #ifdef SKINNED
            mat4 SkinMatrix() { return _Bones[boneIndices.x] * boneWeights.x + _Bones[boneIndices.y] * boneWeights.y + _Bones[boneIndices.z] * boneWeights.z + _Bones[boneIndices.w] * boneWeights.w; }
            vec3 ToWorld(vec3 point) { return (SkinMatrix() * vec4(point, 1.0)).xyz; }
            #else
            vec3 ToWorld(vec3 point) { return (_World * vec4(point, 1.0)).xyz; }
            #endif
            """),
        ("ToWorldDirection", true, """
            #ifdef SKINNED
            vec3 ToWorldDirection(vec3 direction) { return normalize(mat3(SkinMatrix()) * direction); }
            #else
            vec3 ToWorldDirection(vec3 direction) { return normalize(mat3(_World) * direction); }
            #endif
            """),
        ("ToClip", true, "vec4 ToClip(vec3 world) { return _ViewProjection * vec4(world, 1.0); }"),
        ("SceneDepth", false, """
            float SceneDepth(vec2 uv)
            {
                float depth = texture(_SceneDepthTexture, uv).r * 2.0 - 1.0;
                return _Projection[2][3] == 0.0 ? -(depth - _Projection[3][2]) / _Projection[2][2] : _Projection[3][2] / (depth + _Projection[2][2]);
            }
            """),
        ("SunPlace", false, """
            vec3 SunPlace(vec3 world)
            {
                #ifndef SUN_SHADOW
                return vec3(0.0);
                #else
                return (_SunMatrix * vec4(world, 1.0)).xyz;
                #endif
            }
            """),
        ("SunShadowAt", false, """
            float SunShadowAt(vec3 at)
            {
                #ifndef SUN_SHADOW
                return 1.0;
                #else
                vec2 cell = (at.xy * 0.5 + 0.5) / _SunParameters.y - 0.5;
                ivec2 corner = ivec2(cell), last = textureSize(_SunShadowMap, 0) - 2;
                vec2 part = _SunParameters.z > 0.5 ? cell - vec2(corner) : vec2(0.0);
                corner = clamp(corner, ivec2(0), last);
                #ifdef GL_ARB_texture_gather
                vec4 near = textureGather(_SunShadowMap, vec2(corner + 1) / vec2(last + 2)).wzxy;
                #else
                vec4 near = vec4(texelFetch(_SunShadowMap, corner, 0).r, texelFetch(_SunShadowMap, corner + ivec2(1, 0), 0).r,
                    texelFetch(_SunShadowMap, corner + ivec2(0, 1), 0).r, texelFetch(_SunShadowMap, corner + ivec2(1, 1), 0).r);
                #endif
                vec4 open = step(vec4(at.z * 0.5 + 0.5 - _SunParameters.w), near);
                float lit = mix(mix(open.x, open.y, part.x), mix(open.z, open.w, part.x), part.y);
                float inside = step(max(max(abs(at.x), abs(at.y)), at.z), 0.998) * _SunParameters.x * _ReceiveShadows;
                return mix(1.0, lit, inside);
                #endif
            }
            """),
        ("SunShadow", false, "float SunShadow(vec3 world) { return SunShadowAt(SunPlace(world)); }"),
        ("SceneClear", false, """
            float SceneClear(float distance)
            {
                float clear = 1.0, thick = _SceneFogParameters.y * distance;
                if (_SceneFogParameters.x == 1.0) clear = (_SceneFogParameters.w - distance) / max(_SceneFogParameters.w - _SceneFogParameters.z, 0.0001);
                else if (_SceneFogParameters.x == 2.0) clear = exp(-thick);
                else if (_SceneFogParameters.x == 3.0) clear = exp(-thick * thick);
                return clamp(clear, 0.0, 1.0);
            }
            """),
        ("SceneFog", false, "vec3 SceneFog(vec3 color, float distance) { return mix(_SceneFogColor.rgb, color, SceneClear(distance)); }"),
        ("Lightmap", false, "vec3 Lightmap(vec2 uv) { return texture(_SceneLightmap, uv * _SceneLightmapArea.xy + _SceneLightmapArea.zw).rgb; }"),
    ];

    /// <summary>
    /// Global scope is what makes ShaderProgram.Pack look in Shader.Globals. Zero and white are the
    /// defaults unless an entry replaces them. _ReceiveShadows needs one, because SunShadowAt
    /// multiplies by it and zero would switch shadows off; _SceneLightmapArea needs scale 1, 1 and
    /// offset 0, 0 to leave coordinates unchanged.
    /// </summary>
    private static DeclaredValue Global(ShaderProperty name, ValueKind kind) => new(name.Name, kind, ValueScope.Global, Vector4.Zero, "white");
}
