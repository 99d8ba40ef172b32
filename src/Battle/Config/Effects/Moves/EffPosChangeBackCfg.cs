/*
 * Makes EffPosChangeBack effects from two whole numbers, checking the states of both target and
 * author.
 */
using static BattleDef;

public sealed class EffPosChangeBackCfg : EffectCfg<EffPosChangeBack>
{
    public readonly int TouchType;
    public readonly int MoveDirection;

    /// <summary>
    /// Only Disappear is tested on the target; the Hold states belong to the author's check in
    /// Refuses. An author who is not in the scene refuses nothing.
    /// </summary>
    public EffPosChangeBackCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear)
    {
        TouchType = Whole(0);
        MoveDirection = Whole(1);
    }

    /// <summary>It is the author who moves.</summary>
    protected override bool Refuses(SceneObject target, long authorUid) =>
        base.Refuses(target, authorUid) || (target.Scene.GetSceneObject(authorUid)?.HasState(EFightState.Hold, EFightState.HoldEX) ?? false);

    protected override void Fill(EffPosChangeBack effect)
    {
        effect.TouchType = TouchType;
        effect.MoveDirection = MoveDirection;
    }
}
