# The light of Duskhollow: one warm key in three soft bands, a cool fill from the sky, shadows that tint toward heather.
global vector _DirectionalLightDir        # toward the light; w is its strength
global color _DirectionalLightColor
global color _AmbientColor
code
{
    const vec3 ShadowTint = vec3(0.752, 0.689, 0.847);

    float Band(float value, float at) { return smoothstep(at - 0.04, at + 0.04, value); }

    vec3 ToonLight(vec3 albedo, vec3 normal, float shadow)
    {
        float facing = dot(normal, _DirectionalLightDir.xyz);
        float lit = 0.5 * (Band(facing, 0.02) + Band(facing, 0.5)) * shadow;
        vec3 dark = albedo * ShadowTint * 0.78;
        vec3 bright = albedo * _DirectionalLightColor.rgb * _DirectionalLightDir.w;
        return mix(dark, bright, lit) + albedo * _AmbientColor.rgb * (0.5 + 0.5 * normal.y);
    }
}
