/// <summary>Certain skills of the bearer fire more often.</summary>
public sealed class EffSkillTriggerUp : BaseEffect
{
    public long[]? skillIdArr;

    /// <summary>What is added to the chance of the skill at the same place.</summary>
    public double[]? propAddArr;

    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        DoUp(OverlayCount);
    }

    public override void OnOverlayUpdate()
    {
        if (OverlayCount != PrevOverlayCount)
            DoUp(OverlayCount - PrevOverlayCount);
    }

    public override void OnEnd()
    {
        DoUp(-OverlayCount);
        Defense = null;
    }

    private void DoUp(int diff)
    {
        for (var i = 0; i < skillIdArr?.Length && i < propAddArr?.Length; i++)
        {
            if (Defense?.Data?.FindSkill(skillIdArr[i]) is { } skill)
                skill.TriggerPropAdd += propAddArr[i] * diff;
        }
    }
}
