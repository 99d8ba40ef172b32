/*
 * Shifts the cool-downs of selected skills once by the same number of seconds, whatever their
 * length; the base class does the selecting and the shifting.
 */
using static BattleDef;

/// <summary>Changes cool-downs, of the skills in some slots or of some skills.</summary>
public sealed class EffCdNumChangeCfg : EffectCfg<EffCdNumChange>
{
    public readonly double ChangeNum;
    public readonly int SelectType;
    public readonly HashSet<ESkillType> setSkillPos = [];
    public readonly HashSet<long> setSkillId = [];

    public EffCdNumChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangeNum = Plain(0);
        SelectType = Whole(1);
        // With no further parameters the set stays empty, which the base class reads as all
        // skills; a SelectType other than 0 or 1 selects none.
        for (var i = 2; i < ParamCount; i++)
        {
            if (SelectType == 0) setSkillPos.Add((ESkillType)Rounded(i));
            else if (SelectType == 1) setSkillId.Add(Long(i));
        }
    }

    protected override void Fill(EffCdNumChange effect)
    {
        effect.ChangeNum = ChangeNum;
        effect.SelectType = SelectType;
        effect.setSkillPos = setSkillPos;
        effect.setSkillId = setSkillId;
    }
}

/// <summary>By seconds.</summary>
public sealed class EffCdNumChange : CoolDownEffect
{
    public double ChangeNum;

    /// <summary>
    /// At 3, a RunningTime of 2 stops at 0.
    /// </summary>
    protected override double Shift(SkillData skill) => ChangeNum;
}
