using static BattleDef;

/// <summary>Keeps the hit points as they are, within the new maximum.</summary>
public sealed class EffMaxHpChange : MaxHpEffect
{
    public override void OnEnd()
    {
        if (Defense is not { } fighter)
            return;
        Shrink(fighter);
        DoMaxHpChange(fighter, true);
        Defense = null;
    }

    public override void OnExEnd()
    {
        if (Defense is not { } fighter)
            return;
        Shrink(fighter);
        SetMaxHp(fighter);
        Defense = null;
    }

    protected override void DoMaxHpChange(Fighter fighter, bool isEnd)
    {
        SetMaxHp(fighter);
        SetHp(fighter, Math.Min(fighter.Data[EFightProp.Hp], fighter.Data[EFightProp.MaxHp]), true);
    }
}
