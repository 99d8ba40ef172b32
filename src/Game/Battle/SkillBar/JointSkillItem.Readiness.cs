// The longer of two waits: that of the skill, and the one after any joint skill.
public sealed partial class JointSkillItem
{
    private LumoImage? timeNode;
    private SecondsText timeCount;

    /// <summary>The part of the cool-down that is left.</summary>
    private double CdTime;

    /// <summary>The same in whole seconds.</summary>
    private int cdCur;

    private BaseEffect? CurForceState;
    private bool NotUseSkill;

    public void ShowForceState() => SetForce(true);

    public void HideForceState() => SetForce(false);

    private void BindTime()
    {
        timeNode = Transform.Part<LumoImage>("timeBg");
        timeCount = new(Transform.Part<LumoText>("timeBg/time"));
        timeNode.Show(false);
    }

    private void OnTime()
    {
        if (GhostSkill is not { Cfg: { } cfg } skill || NotUseSkill) return;
        var (total, left) = (skill.SkillCD, skill.SkillCD - skill.RunningTime);
        if (!cfg.PassiveGhost && TeamVirtualFighter is { } caster && caster.GhostSkillCommonCD - caster.GhostSkillRunningTime > left)
            (total, left) = (caster.GhostSkillCommonCD, caster.GhostSkillCommonCD - caster.GhostSkillRunningTime);
        left = Math.Max(left, 0);
        cdCur = (int)Math.Ceiling(left);
        CdTime = total > 0 ? left / total : 0;
        if (timeNode != null)
        {
            timeNode.Show(left > 0);
            timeNode.FillAmount = (float)CdTime;
            timeCount.Show(left);
        }
        OnCdClear();
    }

    private void OnCdClear()
    {
        if (GhostSkill is null) return;
        var isReady = CdTime <= 0 && !NotUseSkill;
        ShowLight(isReady && Sp >= SkillCost);
        if (isReady && skillDrag != null) skillDrag.Enabled = true;
    }

    /// <summary>Hidden by its size, so that its effects run on.</summary>
    private void ShowLight(bool isOn)
    {
        ActiveSkillEff.Show(isOn);
        if (Light == null) return;
        if (isOn) Light.Active = true;
        var scale = isOn ? Vector3.One : Vector3.Zero;
        if (Light.Transform.LocalScale != scale) Light.Transform.LocalScale = scale;
    }

    private void SetForce(bool isHeld)
    {
        skillDrag.Show(!isHeld);
        if (isHeld) timeNode.Show(false);
        ForceBG.Show(isHeld);
        OnTime();
    }

    private void OnEffectEnd(BaseEffect effect)
    {
        if (!ReferenceEquals(effect, CurForceState)) return;
        HideForceState();
        (NotUseSkill, CurForceState) = (false, null);
    }
}
