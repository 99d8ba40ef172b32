/// <summary>Pairs of a skill and what is added to its chance.</summary>
public sealed class EffSkillTriggerUpCfg : EffectCfg<EffSkillTriggerUp>
{
    public readonly long[]? skillIdArr;
    public readonly double[]? propAddArr;

    public EffSkillTriggerUpCfg(battle_effect_cfg row) : base(row)
    {
        if (ParamCount == 0 || ParamCount % 2 != 0)
        {
            Log.Error($"[{nameof(EffSkillTriggerUpCfg)}]Params err length.");
            return;
        }
        skillIdArr = new long[ParamCount / 2];
        propAddArr = new double[ParamCount / 2];
        for (var i = 0; i < skillIdArr.Length; i++)
        {
            skillIdArr[i] = Long(2 * i);
            propAddArr[i] = Plain((2 * i) + 1);
        }
    }

    protected override void Fill(EffSkillTriggerUp effect)
    {
        effect.skillIdArr = skillIdArr;
        effect.propAddArr = propAddArr;
    }
}

/// <summary>Certain skills of the bearer fire more often, in both of its forms.</summary>
public sealed class EffSkillTriggerUp : BaseEffect
{
    public long[]? skillIdArr;

    /// <summary>What is added to the chance of the skill at the same place.</summary>
    public double[]? propAddArr;

    public Fighter? Defense;

    /// <summary>What it has changed, to be changed back: the bearer may have gained or lost a skill meanwhile.</summary>
    private readonly List<(SkillData Skill, double Add)> raised = [];

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        for (var i = 0; i < skillIdArr?.Length && i < propAddArr?.Length; i++)
        {
            if (Defense?.Data?.FindSkill(skillIdArr[i]) is { } skill) raised.Add((skill, propAddArr[i]));
            if (Defense?.Data?.FindOtherSkill(skillIdArr[i]) is { } other) raised.Add((other, propAddArr[i]));
        }
        DoUp(OverlayCount);
    }

    public override void OnOverlayUpdate()
    {
        if (OverlayCount != PrevOverlayCount) DoUp(OverlayCount - PrevOverlayCount);
    }

    public override void OnEnd()
    {
        DoUp(-OverlayCount);
        raised.Clear();
        Defense = null;
    }

    private void DoUp(int diff)
    {
        foreach (var (skill, add) in raised) skill.TriggerPropAdd += add * diff;
    }
}
