/*
 * Shifts the MP price of the bearer's master skills by a fixed amount for each overlay. Each step
 * adds only the difference in overlays to a fighter property, and prices are then worked out
 * afresh from the skill's row and the property's total. What is added from begin to end must sum
 * to zero, or a change would outlive the effect.
 */
using static BattleDef;

public sealed class EffMpCostChangeCfg : EffectCfg<EffMpCostChange>
{
    public readonly int ChangeMp;
    public readonly HashSet<long> ChangeSkillId;

    public EffMpCostChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangeMp = Whole(0);
        ChangeSkillId = [.. LongsFrom(1)];
    }

    protected override void Fill(EffMpCostChange effect)
    {
        effect.ChangeMp = ChangeMp;
        effect.ChangeSkillId = ChangeSkillId;
    }
}

/// <summary>Master skills of the bearer cost more or less MP, in both of its forms.</summary>
public sealed class EffMpCostChange : BaseEffect
{
    private const long MostCost = 1000;

    public int ChangeMp;

    /// <summary>Empty for all.</summary>
    public HashSet<long>? ChangeSkillId;

    public override void OnBegin()
    {
        DoMpCostChange(OverlayCount);
        Raise(MinusTriggerEffectState.EffMpCostChange);
    }

    public override void OnOverlayUpdate()
    {
        if (OverlayCount != PrevOverlayCount) DoMpCostChange(OverlayCount - PrevOverlayCount);
    }

    /// <summary>With the last one every skill has its own price again, whichever skills the others named.</summary>
    public override void OnEnd()
    {
        // Comes before the check, which asks whether other effects still hold the state.
        Lower();
        if (!BindSceneObject.HasMinusTriggerState(MinusTriggerEffectState.EffMpCostChange)) ChangeSkillId = null;
        DoMpCostChange(-OverlayCount);
    }

    private void DoMpCostChange(int diff)
    {
        if (Bearer is not { } fighter) return;
        var named = ChangeSkillId;
        // With ChangeMp -20 and two overlays the property falls by 40, so a skill whose row says
        // 100 costs 60. The cast to long keeps the product from overflowing an int.
        fighter.AddProp(EFightProp.EffMpCostChange, (long)diff * ChangeMp);
        var change = fighter.Data[EFightProp.EffMpCostChange];
        Price(fighter.Data.Skills1, named, change);
        Price(fighter.Data.Skills2, named, change);
    }

    private static void Price(SkillData[] skills, HashSet<long>? named, long change)
    {
        foreach (var skill in skills)
        {
            // A null or empty set lets each master skill through. The price starts from the row
            // and not from the current MPCost, so repeated calls don't pile up, and it stays
            // within 0 and 1000.
            if (skill is { SkillPos: ESkillType.MasterSkill, Cfg: { } row } && (named is not { Count: > 0 } || named.Contains(skill.Sid)))
                skill.MPCost = Math.Max(0, Math.Min(MostCost, row.MPCost + change));
        }
    }
}
