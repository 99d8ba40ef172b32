/*
 * Shifts the cool-downs of selected skills once by a share of each skill's SkillCD; the base class
 * selects the skills and moves their RunningTime.
 */
using static BattleDef;

/// <summary>Changes cool-downs, of the skills in some slots or of some skills.</summary>
public sealed class EffCdChangeCfg : EffectCfg<EffCdChange>
{
    public readonly double ChangePercent;
    public readonly int SelectType;
    public readonly HashSet<ESkillType> setSkillPos = [];
    public readonly HashSet<long> setSkillId = [];

    public EffCdChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangePercent = Plain(0);
        SelectType = Whole(1);
        for (var i = 2; i < ParamCount; i++)
        {
            if (SelectType == 0) setSkillPos.Add((ESkillType)Rounded(i));
            else if (SelectType == 1) setSkillId.Add(Long(i));
        }
    }

    protected override void Fill(EffCdChange effect)
    {
        effect.ChangePercent = ChangePercent;
        effect.SelectType = SelectType;
        // The sets are handed over by reference, so effects from the same row share them and must
        // not change them.
        effect.setSkillPos = setSkillPos;
        effect.setSkillId = setSkillId;
    }
}

/// <summary>By a share of the whole cool-down.</summary>
public sealed class EffCdChange : CoolDownEffect
{
    public double ChangePercent;

    /// <summary>
    /// For a SkillCD of 10, 0.2 takes 2 off RunningTime and -0.2 adds 2.
    /// </summary>
    protected override double Shift(SkillData skill) => skill.SkillCD * ChangePercent;
}
