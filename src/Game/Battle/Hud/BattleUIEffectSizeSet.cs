/// <summary>Lets an effect of the interface grow on screens wider than the one it was made for.</summary>
public sealed class BattleUIEffectSizeSet : Component
{
    /// <summary>The width it was made for, in canvas units.</summary>
    public float Size = 1560;

    private Transform? mCurRect;
    private Vector3 scale;

    public void GetRect()
    {
        if (mCurRect != null) return;
        mCurRect = Transform;
        scale = Transform.LocalScale;
    }

    public void UpdateScale()
    {
        var width = Launcher.Inst.ScreenSize.X;
        if (mCurRect == null || width < Size) return;
        // The effects lie flat: their height on the screen is their depth.
        mCurRect.LocalScale = new(width / Size * scale.X, width / Size * scale.Z, 1);
    }

    protected override void OnCreate()
    {
        GetRect();
        UpdateScale();
    }
}
