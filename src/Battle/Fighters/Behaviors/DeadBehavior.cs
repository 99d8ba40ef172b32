using static BattleDef;

/// <summary>Dying, and then staying dead until somebody brings the fighter back.</summary>
public sealed class DeadBehavior : BaseBehavior
{
    public override void ResetData()
    {
    }

    public override bool OnReady() => true;

    public override void OnBegin()
    {
        var fighter = (Fighter)BindSceneObject;
        EndEffects(fighter);
        fighter.Data[EFightProp.Hp] = 0;
        fighter.DispatchEvent(ESceneObjectEvent.Die, fighter);
        fighter.DispatchEvent(ESceneObjectViewEvent.Die, fighter);
        if (fighter.Scene is not { } scene) return;

        var objects = scene.AllSceneObjects.Values;
        for (var i = 0; i < objects.Count; i++) objects[i].DelEnmityList(fighter);
    }

    public override void OnUpdate()
    {
    }

    public override void OnEnd()
    {
    }

    /// <summary>An effect that ends may end others, whose objects the pool hands out again at once: those are passed over.</summary>
    private static void EndEffects(Fighter fighter)
    {
        foreach (var entry in fighter.Effect.AllEffects.Values.ConvertAll(effect => new EffectRef(effect)))
        {
            if (entry is { IsLive: true, Effect: { } effect } && !effect.ContainsLastType(EffectLastType.DieRetain))
                fighter.Effect.ClearEffect(effect.Sid, false, false, false, null);
        }
    }
}
