/*
 * Makes EffDrag effects from a touch type and a move time, listed in that order.
 */
using static BattleDef;

public sealed class EffDragCfg : EffectCfg<EffDrag>
{
    public readonly double MoveTime;
    public readonly int TouchType;

    public EffDragCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(1);
        // Adjusts the readonly field in place, which C# allows only inside the constructor.
        BattleScene.FixDouble(ref MoveTime);
        TouchType = Whole(0);
    }

    protected override void Fill(EffDrag effect)
    {
        effect.MoveTime = MoveTime;
        effect.TouchType = TouchType;
    }
}
