/// <summary>Makes a part of the stage as wide as the screen needs it, once.</summary>
public sealed class BattleSceneSizeSet : Component
{
    /// <summary>The width that the part is made for, and the least that counts.</summary>
    public float Size = 1680, Size2 = 1280;

    private Transform? mCurRect;
    private Vector3 scale;

    public void GetRect()
    {
        if (mCurRect != null) return;
        mCurRect = Transform;
        scale = mCurRect.LocalScale;
    }

    /// <summary>A stage that is shown without the game around it keeps its size.</summary>
    public void UpdateScale()
    {
        if (Launcher.Inst == null) return;
        var width = Launcher.Inst.ScreenSize.X;
        var factor = width < Size ? Size / Math.Max(width, Size2) : width / Size;
        mCurRect!.LocalScale = new(scale.X * factor, 1, scale.Z * factor); // found before
    }

    protected override void OnCreate()
    {
        GetRect();
        UpdateScale();
    }
}
