namespace Game.Story.Roles;

/// <summary>A picture behind the roles that fills the screen.</summary>
public sealed class StoryFullScreenBG : Component
{
    public MeshRenderer? meshRenderer;
    public Texture? bgTexture;
    public RoleTargetCameraSO? data;
    public bool TestOn;

    public void Init(Texture texture)
    {
        bgTexture = texture;
        if (meshRenderer is { Material: { } material }) material.MainTexture = texture;
        var height = 2 * (data != null ? data.ToCameraVec.Z : 1);
        Transform.LocalScale = new(height * texture.Width / texture.Height, height, 1);
        if (Node.Get<BackScaleEffectSet>() is { } scaler) scaler.OnUpdateScale();
    }
}
