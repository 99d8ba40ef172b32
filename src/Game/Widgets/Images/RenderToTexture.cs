namespace Game.Widgets.Images;

/// <summary>Shows a figure of the world on the picture of its node.</summary>
[Requires(typeof(LumoRawImage))]
public class RenderToTexture : Component
{
    private int mTargetInstanceId;
    private RenderToTextureManager? maker;
    private Texture? shown;

    private LumoRawImage? mRawImage => Node.Get<LumoRawImage>();

    /// <summary>Takes the new texture before it gives back the old one: the same figure stays on its stage.</summary>
    public void RenderToRT(Node? go, int rtwidth, int rtheight, float orthographicsize, Vector3? targetposoffset = null)
    {
        if (go == null)
        {
            GameConsole.Error("不支持RT空对象!");
            return;
        }
        var previous = mTargetInstanceId;
        mTargetInstanceId = go.InstanceId;
        var before = maker;
        maker = RenderToTextureManager.Inst;
        shown = maker.RenderToRT(go, rtwidth, rtheight, orthographicsize, targetposoffset);
        mRawImage?.ShowDrawn(shown, RenderToTextureManager.UIDefaultNoAlphaMaterial);
        GiveBack(before, previous);
    }

    public void DisposeRT()
    {
        GiveBack(maker, mTargetInstanceId);
        mTargetInstanceId = 0;
        mRawImage?.EndDrawn(shown);
        shown = null;
    }

    protected override void OnDestroy() => DisposeRT();

    /// <summary>A manager that has gone has taken its textures along.</summary>
    private static void GiveBack(RenderToTextureManager? maker, int target)
    {
        if (target != 0 && maker == RenderToTextureManager.Inst) maker.ReleaseRT(target);
    }
}
