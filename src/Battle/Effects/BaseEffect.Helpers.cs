// What many kinds do alike.
public abstract partial class BaseEffect
{
    /// <summary>The bearer, unless the effect sits on something that cannot fight.</summary>
    protected Fighter? Bearer => BindSceneObject as Fighter;

    /// <summary>A chance: one draw, but none when it is certain or nobody bears the effect.</summary>
    protected static bool Roll(double rate, SceneObject? bearer) =>
        BattleUtils.GreaterEqual(rate, 1) || (bearer != null && BattleUtils.GreaterEqual(rate, bearer.Scene.Random.randomDouble()));

    /// <summary>Ends this effect, not as a dispel.</summary>
    protected void EndSelf() => BindSceneObject.Effect.ClearEffect(Sid);

    protected void Fire(BattleDef.ESkillTriggerTime time, Fighter? who) => Scene.Battle.StartPassiveSkill(time, who, data, null);
}
