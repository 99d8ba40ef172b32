/// <summary>Casts the fighter's first skill once.</summary>
public sealed class DebugAI : FighterAI
{
    private const double Once = 10000;

    public override void OnStart()
    {
        base.OnStart();
        // The handler gets the parameterless DoSkill below, not the inherited cast.
        AddStateHandler(new AIStateHandler(IsCanUseCDSkill, DoSkill, Once, -Once));
    }

    private void DoSkill()
    {
        // An empty skill list casts nothing. Calling the effect directly skips the inherited
        // DoSkill's re-entry guard.
        if (BindSceneObject.Data.Skills1 is [var first, ..]) DoSkillEffect.Do(BindSceneObject, first.Sid);
    }
}
