namespace Game.Scenery.Views;

/// <summary>Draws a figure once more over the finished scene: whoever talks is never hidden.</summary>
public class TalkRoleTopRender : Component
{
    private const int PassesWithOutline = 3;
    private static readonly ShaderProperty PlainLight = "_UseDefaultLightColor";

    private readonly CommandList mCB = new(nameof(TalkRoleTopRender));

    private static Camera? Main => GraphicsManager.Instance == null ? null : GraphicsManager.Instance.MainCamera;

    protected override void OnEnable()
    {
        mCB.Clear();
        if (Main is not { } main) return;
        mCB.ClearTarget(null, depth: true);
        var isHigh = GraphicsQualityManager.Instance.GetModelLevel() == EQualityLevel.High;
        foreach (var renderer in Node.GetAll<Renderer>(Reach.AllBelow))
        {
            if (renderer.Material is not { } material) continue;
            material.Set(PlainLight, 1);
            if (material.PassCount >= PassesWithOutline - 1) mCB.DrawRenderer(renderer, material, 0, 0);
            if (isHigh && material.PassCount >= PassesWithOutline) mCB.DrawRenderer(renderer, material, 0, 1);
        }
        main.Attach(mCB);
    }

    protected override void OnDisable()
    {
        foreach (var renderer in Node.GetAll<Renderer>(Reach.AllBelow))
            if (renderer.Material is { } material) material.Set(PlainLight, 0);
        if (Main is { } main) main.Detach(mCB);
    }
}
