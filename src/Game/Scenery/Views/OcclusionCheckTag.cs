namespace Game.Scenery.Views;

/// <summary>On the root of something that may stand in the way: it can become see-through.</summary>
public class OcclusionCheckTag : Component
{
    private const string AlphaKeyword = "_ALPHA_ON";
    private const int TransparentQueue = 3000;

    private static readonly ShaderProperty SourceBlend = "_srcBlend", TintColor = "_TintColor";
    private static readonly ShaderProperty[] BlendNames = [SourceBlend, "_dstBlend", "_srcAlphaBlend", "_dstAlphaBlend", "_colorMask"];

    // Source alpha over the rest, colours only; and solid, with alpha.
    private static readonly float[] SeeThrough = [5, 10, 1, 10, 14], Solid = [1, 0, 1, 0, 15];

    /// <summary>The last look found it in the way.</summary>
    [NotStored] public bool shouldTransparent;

    private Renderer[] renders = [];
    private Color[] oldColors = [];
    private int[] oldRenderQueues = [];
    private bool[] wasBlended = [], wasAlpha = [];

    public void InitTransparent()
    {
        if (renders.Length > 0) return;
        renders = [.. Node.GetAll<Renderer>(Reach.AllBelow).Where(static renderer => renderer.Material != null)];
        (oldColors, oldRenderQueues) = (new Color[renders.Length], new int[renders.Length]);
        (wasBlended, wasAlpha) = (new bool[renders.Length], new bool[renders.Length]);
        for (var i = 0; i < renders.Length; i++)
        {
            oldRenderQueues[i] = renders[i].Material!.Queue;
            wasBlended[i] = renders[i].Material!.GetFloat(SourceBlend) == SeeThrough[0];
            var own = renders[i].OwnMaterial!;
            if (!wasBlended[i]) Blend(own, SeeThrough, TransparentQueue);
            wasAlpha[i] = own.IsKeywordOn(AlphaKeyword);
            own.SetKeyword(AlphaKeyword, true);
            oldColors[i] = own.GetColor(TintColor);
        }
    }

    /// <summary>One step toward where it should be. True when everything is as it was.</summary>
    public bool SetAlpha(float minAlpha, float delta)
    {
        var isBack = true;
        for (var i = 0; i < renders.Length; i++)
        {
            if (renders[i] == null || renders[i].OwnMaterial is not { } own) continue;
            var color = own.GetColor(TintColor);
            var alpha = shouldTransparent ? Math.Min(color.A, Math.Max(minAlpha, color.A - delta)) : Math.Min(oldColors[i].A, color.A + delta);
            if (!shouldTransparent && color.A >= oldColors[i].A) continue;
            isBack = false;
            if (alpha != color.A) own.Set(TintColor, color with { A = alpha });
        }
        return isBack;
    }

    public void ClearTransparent()
    {
        for (var i = 0; i < renders.Length; i++)
        {
            if (renders[i] == null || renders[i].OwnMaterial is not { } own) continue;
            if (!wasBlended[i]) Blend(own, Solid, oldRenderQueues[i]);
            own.SetKeyword(AlphaKeyword, wasBlended[i] && wasAlpha[i]);
            own.Set(TintColor, oldColors[i]);
        }
        renders = [];
    }

    protected override void OnDisable() => ClearTransparent();

    private static void Blend(Material material, float[] values, int queue)
    {
        for (var i = 0; i < BlendNames.Length; i++) material.Set(BlendNames[i], values[i]);
        material.Queue = queue;
    }
}
