namespace Game.Widgets.Windows;

/// <summary>Cuts particles, sprites and meshes at the mask above. It can look for a moved mask, a few times or for ever.</summary>
public class ParticleClipRect : Component
{
    private readonly ClippedMaterials materials = new();
    private UiRect? rect;
    private Vector3 fWs;
    private bool hasStarted;
    private int runCount;

    public bool NeedCheck;
    /// <summary>Frames between two looks.</summary>
    public int CheckCount = 5;
    /// <summary>Looks that are left; below 0 there is no end.</summary>
    public int CheckOne = 2;

    /// <summary>After something has been added below.</summary>
    public void ReStartCheckRect()
    {
        materials.Collect(Node);
        CheckRect();
    }

    public void CheckRect()
    {
        rect = Node.Get<Mask>(Reach.AllAbove)?.UiRect ?? Node.Get<RectMask>(Reach.AllAbove)?.UiRect;
        if (rect != null) SetClipRect();
    }

    protected override void OnStart()
    {
        hasStarted = true;
        ReStartCheckRect();
    }

    protected override void OnEnable()
    {
        if (hasStarted) ReStartCheckRect();
    }

    protected override void OnUpdate()
    {
        if (!NeedCheck || rect == null || CheckOne == 0 || ++runCount <= CheckCount) return;
        runCount = 0;
        if (CheckOne > 0) CheckOne--;
        if (rect.Position != fWs) SetClipRect();
    }

    protected override void OnDestroy() => materials.Release();

    private void SetClipRect()
    {
        fWs = rect!.Position;
        materials.Clip(rect);
    }
}
