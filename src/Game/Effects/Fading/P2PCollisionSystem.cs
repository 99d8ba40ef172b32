using EngineCenter.Container;

namespace EngineCenter;

/// <summary>Finds what stands between two points, and lets it fade for as long as it does.</summary>
public sealed class P2PCollisionSystem
{
    private const int MaxHitCount = 20;

    private static readonly PerWorld<P2PCollisionSystem?> m_Instance = new();

    private readonly SwapChain<Node> m_ColliderCache = new();
    private readonly RayHit[] m_HitCache = new RayHit[MaxHitCount];
    private readonly Action test;
    private Transform? m_Source, m_Target;
    private int m_Layer;
    private float m_FadeTime, m_FinalAlpha;

    private P2PCollisionSystem() => test = Test;

    public static P2PCollisionSystem Instance => m_Instance.Value ??= new();

    /// <summary>The callback runs the test once a frame, however often this is called. What is no longer in the way comes back with the next test.</summary>
    public void Refresh(Transform? source, Transform? target, ref Action? callback, int layer, float fadeTime, float finalAlpha)
    {
        (m_Source, m_Target, m_Layer, m_FadeTime, m_FinalAlpha) = (source, target, layer, fadeTime, finalAlpha);
        callback -= test;
        callback += test;
    }

    /// <summary>Nobody looks any more.</summary>
    public void FreeAll()
    {
        FreeOthers();
        m_ColliderCache.ForceClear();
    }

    private void Test()
    {
        Look();
        FreeOthers();
        m_ColliderCache.Swap();
        foreach (var node in m_ColliderCache.GetData())
        {
            var fade = node.Get<AlphaFadeBehaviour>();
            if (fade == null)
            {
                fade = node.Add<AlphaFadeBehaviour>();
                fade.Initialize(m_FadeTime, m_FinalAlpha);
            }
            fade.Fade(AlphaFadeBehaviour.FadeType.In);
        }
    }

    private void Look()
    {
        if (m_Source == null || m_Target == null) return;
        var (from, to) = (m_Source.Position, m_Target.Position);
        var count = from == to ? 0 : Rays.All(new(from, to - from), m_HitCache, Vector3.Distance(from, to), m_Layer);
        for (var i = 0; i < count; i++) m_ColliderCache.PushData(m_HitCache[i].Shape.Node);
    }

    /// <summary>All that this round has not found.</summary>
    private void FreeOthers()
    {
        foreach (var node in m_ColliderCache.GetData())
            if (node != null && !m_ColliderCache.Contins_Back(node)) node.Get<AlphaFadeBehaviour>()?.Fade(AlphaFadeBehaviour.FadeType.Out);
    }
}
