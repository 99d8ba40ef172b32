namespace Game.Scenery.Fog;

/// <summary>That fog on one object only, and on all that share its material.</summary>
public class FogBetterSingleControl : Component
{
    private static FogBetterMgr? mFogMgr;

    private Material? mMaterial;

    public static FogBetterMgr? FogMgr
    {
        get
        {
            if (mFogMgr == null) mFogMgr = Scene.First<FogBetterMgr>();
            if (mFogMgr == null) GameConsole.Error("错误！！没有找到FogBetterControl,请添加一个！");
            return mFogMgr;
        }
    }

    public void AddControl() => Switch(true);

    public void RemoveControl() => Switch(false);

    protected override void OnStart()
    {
        mMaterial = Node.Get<MeshRenderer>() is { } renderer ? renderer.Material : null;
        AddControl();
    }

    protected override void OnEnable() => AddControl();
    protected override void OnDisable() => RemoveControl();

    private void Switch(bool on)
    {
        if (mMaterial != null) mMaterial.SetKeyword(FogBetterMgr._FOG_BETTER_SINGLE_ON, on);
    }
}
