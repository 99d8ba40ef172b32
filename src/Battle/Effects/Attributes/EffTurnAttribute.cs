/*
 * Books a share of one of the bearer's attributes as an increase of another. DoTurn computes and
 * books the amounts, CancelTurn books them back, and a change of the stacks or of any of the three
 * attributes runs both in turn.
 */
using static BattleDef;

public sealed class EffTurnAttributeCfg : EffectCfg<EffTurnAttribute>
{
    public readonly int PropTypeA;
    public readonly int PropTypeB;
    public readonly int TurnType;
    public readonly double PercentA;
    public readonly double PercentB;

    public EffTurnAttributeCfg(battle_effect_cfg row) : base(row, 5)
    {
        PropTypeA = Whole(0);
        PropTypeB = Whole(1);
        TurnType = Whole(2);
        PercentA = Plain(3);
        PercentB = Plain(4);
    }

    protected override void Fill(EffTurnAttribute effect)
    {
        effect.PropTypeA = PropTypeA;
        effect.PropTypeB = PropTypeB;
        effect.TurnType = TurnType;
        effect.PercentA = PercentA;
        effect.PercentB = PercentB;
    }
}

/// <summary>Turns a share of the bearer's attack, defence or break into another of the three.</summary>
public sealed class EffTurnAttribute : BaseEffect
{
    /// <summary>1 to 3: attack, defence, break.</summary>
    public int PropTypeA;
    public int PropTypeB;
    /// <summary>1 also lowers the source.</summary>
    public int TurnType;
    public double PercentA;
    public double PercentB;
    public Fighter? Defense;
    private long TurnValueA;
    private long TurnValueB;

    public override void OnBegin()
    {
        // A code outside 1 to 3 leaves Defense null, and the other methods then do nothing; this
        // also keeps the array indexes in range.
        Defense = PropTypeA is >= 1 and <= 3 && PropTypeB is >= 1 and <= 3 ? Bearer : null;
        if (Defense == null) return;
        DoTurn(Defense.Data);
        Defense.Hear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
    }

    public override void OnOverlayUpdate()
    {
        if (Defense != null && OverlayCount != PrevOverlayCount) TurnAnew(Defense.Data);
    }

    public override void OnEnd()
    {
        if (Defense == null) return;
        Defense.Unhear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
        CancelTurn(Defense.Data);
        Defense = null;
    }

    private void OnPropChange(PropChange change)
    {
        if (Defense != null && change.Prop is EFightProp.Atk or EFightProp.Def or EFightProp.Bre) TurnAnew(Defense.Data);
    }

    private void TurnAnew(FighterData numbers)
    {
        // DoTurn overwrites the stored amounts, so the old ones must be booked back first.
        CancelTurn(numbers);
        DoTurn(numbers);
    }

    private void DoTurn(FighterData numbers)
    {
        // The sum needs the three attributes to follow one another in the enum, starting at Atk.
        // With 500 attack, PercentA 0.2 and 2 stacks, A is 200; PercentB 0.5 then makes B 100.
        TurnValueA = (long)(PercentA * numbers.GetOriginNowProp(EFightProp.Atk + PropTypeA - 1) * OverlayCount);
        TurnValueB = (long)(PercentB * TurnValueA);
        Turn(numbers, TurnValueA, TurnValueB);
    }

    private void CancelTurn(FighterData numbers)
    {
        // The stored amounts are used, not new ones, since the attribute may have changed since.
        Turn(numbers, -TurnValueA, -TurnValueB);
        TurnValueA = TurnValueB = 0;
    }

    private void Turn(FighterData numbers, long from, long to)
    {
        if (TurnType == 1) numbers.TurnDecreaseProps[PropTypeA - 1] += from;
        numbers.TurnIncreaseProps[PropTypeB - 1] += to;
    }
}
