/// <summary>The player's skills in a battle.</summary>
public abstract partial class SkillViewBase : Component
{
    public double Sp { get; set; }

    public virtual void OnAutoBattleChange() { }

    public virtual void ShowJointSkill() { }

    public virtual void HideJointSkill() { }

    public virtual JointSkillItem? GetJointSkillItem(long jointSkillId) => null;

    public virtual SkillItem? GetSkillItem(long monsterId) => null;
}
