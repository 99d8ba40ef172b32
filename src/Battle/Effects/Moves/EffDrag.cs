/*
 * Pulls the bearer toward the author over a set time and keeps it stunned meanwhile. The config
 * reads its row once and Fill copies the numbers into each effect. OnBegin seizes the bearer,
 * stuns it and breaks it, then Pull chooses the end point and starts the move, which the base
 * class steps on every update. When the effect ends, the base class calls LetGo, which takes the
 * stun off.
 */
using static BattleDef;

public sealed class EffDragCfg : EffectCfg<EffDrag>
{
    public readonly double MoveTime;
    public readonly int TouchType;

    public EffDragCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(1);
        BattleScene.FixDouble(ref MoveTime);
        TouchType = Whole(0);
    }

    protected override void Fill(EffDrag effect)
    {
        effect.MoveTime = MoveTime;
        effect.TouchType = TouchType;
    }
}

/// <summary>Drags the bearer to the author, stunned.</summary>
public sealed class EffDrag() : ForcedMoveEffect(EMoveType.EffDrag)
{
    public double MoveTime;
    /// <summary>0 stops at the edge of the author's reach, everything else at its body.</summary>
    public int TouchType;
    private bool isDizzy;

    protected override double StartTime => GetBeginTime();

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter)) return;
        // The state change and the break can run code that ends this effect, so the reference
        // taken before them tells whether the bearer is still held.
        var self = new EffectRef(this);
        fighter.AddState(EFightState.Dizz);
        isDizzy = true;
        EffBreak.TryDoBreak(fighter, out var broken);
        if (!self.IsLive || Defense == null) return;
        fighter.ObjBehavior.DoHitStunBehavior(GetLastParameter(EffectLastType.TimeOver));
        if (Attack != null) Pull(fighter, Attack);
        EffBreak.DispatchBreakEvent(fighter, broken);
    }

    private void Pull(Fighter fighter, Fighter author)
    {
        var direction = (author.Trans.Pos - fighter.Trans.Pos).Normalized;
        From = fighter.Trans.Pos;
        var end = From;
        // With the author at x 10, the bearer at x 0, both of size 1 and minAttackDis 3, this ends
        // at x 8 and the branch below at x 6. A bearer already within that reach keeps its own
        // place as the end.
        if (TouchType != 0) end = author.Trans.Pos - (direction * (author.Size + fighter.Size));
        else if (!BattleUtils.LessEqual(author.GetAttackDistanceQ(fighter), author.minAttackDis))
            end = author.Trans.Pos - (direction * (author.minAttackDis + fighter.Size));
        Target = Bounded(From, end, direction);
        Go(MoveTime);
    }

    protected override void LetGo(Fighter fighter)
    {
        if (!isDizzy || fighter.IsDie) return;
        isDizzy = false;
        fighter.RemoveState(EFightState.Dizz);
        fighter.ObjBehavior.StopHitStunBehavior();
    }
}
