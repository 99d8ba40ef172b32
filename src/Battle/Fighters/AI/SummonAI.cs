/// <summary>Summons. They answer nothing while they make their entrance, and cast master skills in either skill mode.</summary>
public sealed class SummonAI : CombatAI
{
    protected override bool MayFirePassive => !BindSceneObject.PauseAIShow;

    protected override bool AsksSkillMode => false;
}
