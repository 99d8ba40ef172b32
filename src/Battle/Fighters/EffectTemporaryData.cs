using static BattleDef;

/// <summary>What an effect was before its stacks were replaced, for conditions that still ask about it.</summary>
public sealed class EffectTemporaryData : IObjectPool
{
    public long AuthorUid;
    public int OverlayCount;
    public ESkillEffectType SkillEffectType;
    public int[]? CustomId;
    public EffectType BfType;
    public EffectControlType ControlType;

    public void OnAwake()
    {
    }

    /// <summary>Whoever takes it writes every field.</summary>
    public void Dispose()
    {
    }
}
