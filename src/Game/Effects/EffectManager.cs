namespace Game.Effects;

/// <summary>Lets single parts of a figure glow.</summary>
public sealed class EffectManager
{
    internal const string Keyword = "EMISSIONEFFECT_ON";

    private static readonly PerWorld<EffectManager?> instance = new();

    private int requests;

    public static EffectManager Instance => instance.Value ??= new();

    /// <summary>The controller animates the <see cref="Emission"/> of the model's child.</summary>
    public void PlayEffect(EffectType et, Node go, string childgoname, string? controllerpath)
    {
        if (et != EffectType.ET_EMISSION || controllerpath is null)
        {
            GameConsole.Info("Failed to play", go);
            return;
        }
        if (Find(go, childgoname) is not { } child) return;
        var assets = ResourceManager.Instance;
        var request = ++requests;
        if (assets.mIsInit) BindAnimator(child, controllerpath, request);
        else assets.Init(() => BindAnimator(child, controllerpath, request));
    }

    /// <summary>The glow stays as it is now.</summary>
    public void StopEffect(Node go, string childgoname, EffectType et) => SetSpeed(go, childgoname, et, 0);

    public void RecoverEffect(Node go, string childgoname, EffectType et) => SetSpeed(go, childgoname, et, 1);

    /// <summary>Ends the glow, at once: the next one may begin in the same frame.</summary>
    public void OnOrCloseEffect(Node go, string childgoname, EffectType et)
    {
        if (et == EffectType.ET_EMISSION && Find(go, childgoname)?.Get<Emission>() is { } glow) glow.DestroyNow();
    }

    /// <summary>There may be several models of one name.</summary>
    private static Node? Find(Node go, string childgoname) => go == null ? null : go.Transform.Find(childgoname)?.Node;

    private static void SetSpeed(Node go, string childgoname, EffectType et, float speed)
    {
        if (et == EffectType.ET_EMISSION && Find(go, childgoname)?.Get<Emission>() is { m_Animator: { } animator } && animator != null) animator.Speed = speed;
    }

    private static void BindAnimator(Node child, string path, int request)
    {
        if (child == null) return;
        var glow = child.GetOrAdd<Emission>();
        if (request < glow.Request) return;
        glow.Request = request;
        if (glow.m_Animator == null) glow.m_Animator = child.Add<Animator>();
        ResourceManager.Instance.LoadAnimationControll(path, (controller, reference) =>
        {
            if (glow == null || glow.m_Animator == null || request != glow.Request)
            {
                reference?.Release();
                return;
            }
            glow.m_Animator.Controller = controller;
            glow.BindResRef(reference);
        });
    }
}
