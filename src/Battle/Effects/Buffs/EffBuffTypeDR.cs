/// <summary>
/// Enters the refused kinds in the container's ImmuneStateDic under this effect's Sid when it
/// begins, and removes them when it ends. CheckRate makes the roll against Rate separately.
/// </summary>
public sealed class EffBuffTypeDRCfg : EffectCfg<EffBuffTypeDR>
{
    public readonly double Rate;
    public readonly long[] ImmuneState;

    public EffBuffTypeDRCfg(battle_effect_cfg row) : base(row, 1)
    {
        Rate = Plain(0);
        ImmuneState = LongsFrom(1);
    }

    protected override void Fill(EffBuffTypeDR effect)
    {
        effect.Rate = Rate;
        effect.ImmuneState = ImmuneState;
    }
}

/// <summary>Refuses effects of some kinds. The container reads the kinds from its own list.</summary>
public sealed class EffBuffTypeDR : BaseEffect
{
    public long[]? ImmuneState;
    public double Rate;
    public Fighter? Defense;

    public bool CheckRate() => Roll(Rate, Defense);

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { Effect.ImmuneStateDic: var refused } || refused.ContainsKey(Sid)) return;
        // Sorts a copy, because the array belongs to the config, which hands the same one to each
        // effect it fills.
        var kinds = new List<long>(ImmuneState ?? []);
        QVUtils.BubbleSort(kinds, (a, b) => a.CompareTo(b));
        refused.Add(Sid, kinds);
    }

    public override void OnEnd()
    {
        Defense?.Effect.ImmuneStateDic.Remove(Sid);
        Defense = null;
    }
}
