using static BattleDef;

/// <summary>Catches one hit on the bearer and gives it back when it ends, unless it is broken before.</summary>
public sealed class EffReflex : BaseEffect
{
    public Fighter? Defense;
    public double ReflexPercent;
    public EFightProp LimitPropType;
    public double LimitPropPercent;

    /// <summary>What it has caught.</summary>
    public long Damage;

    private readonly EventCallBack _onBreak;

    public EffReflex() => _onBreak = OnBreak;

    public override void OnBegin()
    {
        Damage = 0;
        RemoveEvent(ESceneObjectEvent.EffReflex);
        Defense = BindSceneObject as Fighter;
        Defense?.AddEvent(ESceneObjectEvent.EffBreak, _onBreak);
    }

    public override void OnEnd()
    {
        DispatchEvent(ESceneObjectEvent.EffReflex);
        RemoveEvent(ESceneObjectEvent.EffReflex);
        Defense?.RemoveEvent(ESceneObjectEvent.EffBreak, _onBreak);
        Defense = null;
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("caught", ContainedEvent(ESceneObjectEvent.EffReflex) ? Damage : 0);
    }

    private void OnBreak(object[] args)
    {
        RemoveEvent(ESceneObjectEvent.EffReflex);
        Defense?.RemoveEvent(ESceneObjectEvent.EffBreak, _onBreak);
    }
}
