using static BattleDef;

public abstract partial class SceneObject
{
    private const double LeastRange = 0.1;
    private const double MostRange = 5;

    // The last effect that was added, for conditions that ask about it.
    public long LastAddEffectUid;
    public long LastAddEffectid;
    public ESkillEffectType LastAddEffectType;
    public long LastAddEffectAuthorUid;
    public EffectType LastAddEffectByType;
    public EffectControlType LastAddEffectControlType;
    public int[]? LastAddEffectCustomId;

    // The last effect that was dispelled.
    public long LastDispelEffectid;
    public ESkillEffectType LastDispelEffectType;
    public long LastDispelEffectAuthorUid;
    public EffectType LastDispelEffectByType;
    public EffectControlType LastDispelEffectControlType;
    public int[]? LastDispelEffectCustomId;

    /// <summary>What the stacks of an effect were before they were replaced, by the effect's key.</summary>
    public readonly Dictionary<long, EffectTemporaryDataList> OverLayClearBuffDatas = [];

    /// <summary>Settles how far a cast reaches, when its timeline starts.</summary>
    public virtual double OnTriggerBegin(SkillData? data)
    {
        if (data == null) return 1;

        var isChanged = SumRange(data, out var sum);
        Effect.OnBoutUpdate(EBufTimeType.TriggerBegin);
        data.ScaleRange = isChanged ? QVMath.Clamp(sum, LeastRange, MostRange) : 1;
        return data.ScaleRange;
    }

    /// <summary>How far a cast would reach; changes nothing and knows no limits.</summary>
    public virtual double GetScaleRange(SkillData? data) => data != null && SumRange(data, out var sum) ? sum : 1;

    private bool SumRange(SkillData data, out double sum)
    {
        sum = 0;
        var count = 0;
        var effects = Effect.AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i] is not EffRangeChange { SkillEffectType: ESkillEffectType.EffRangeChange } range || range.SkillPos != data.SkillPos)
                continue;
            sum += range.RangeValue * range.OverlayCount;
            count++;
        }
        sum += 1;
        return count > 0;
    }

    private void ForgetEffects()
    {
        LastAddEffectType = ESkillEffectType.EffNone;
        LastAddEffectUid = LastAddEffectid = LastAddEffectAuthorUid = 0;
        LastAddEffectByType = EffectType.PuTong;
        LastAddEffectControlType = EffectControlType.Ignore;
        LastAddEffectCustomId = null;
        foreach (var records in OverLayClearBuffDatas.Values)
        {
            for (var i = 0; i < records.Count; i++) Scene.Pool.Release(records[i]);
            Scene.Pool.Release(records);
        }
        OverLayClearBuffDatas.Clear();
    }
}
