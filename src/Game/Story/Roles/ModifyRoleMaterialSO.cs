namespace Game.Story.Roles;

/// <summary>A tint, and how bright the main light is.</summary>
public sealed class ModifyRoleMaterialSO : DataAsset
{
    public Color MixColor = Color.White;
    public float MainLightIntensity = 1;
}
