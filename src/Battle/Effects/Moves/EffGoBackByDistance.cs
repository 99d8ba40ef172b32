using static BattleDef;

public sealed class EffGoBackByDistanceCfg : EffectCfg<EffGoBackByDistance>
{
    public readonly int MoveType;
    public readonly double MoveDistance;
    public readonly double MoveTime;

    public EffGoBackByDistanceCfg(battle_effect_cfg row) : base(row, 3, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveType = Whole(0);
        MoveDistance = Plain(1);
        MoveTime = Plain(2);
    }

    protected override void Fill(EffGoBackByDistance effect)
    {
        effect.MoveType = MoveType;
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
    }
}

/// <summary>To a distance from the author, from either side of it.</summary>
public sealed class EffGoBackByDistance() : KnockBackEffect(EMoveType.EffGoBackByDistance)
{
    /// <summary>1 on the line to the author, 2 across the way that its side looks, 3 across the way that it looks.</summary>
    public int MoveType;

    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => MoveType switch
    {
        1 => author + ((From - author).Normalized * MoveDistance),
        2 => Across(author, TeamDirection(pusher)),
        3 => Across(author, pusher.Trans.Forward.Normalized),
        _ => null,
    };

    protected override double ShareLeft(QVVector3d end)
    {
        if (BattleUtils.EqualDouble(end.x, Target.x) && BattleUtils.EqualDouble(end.z, Target.z)) return 1;
        var (whole, left) = ((end - From).Magnitude, (Target - From).Magnitude);
        return left < whole && !BattleUtils.EqualDouble(whole, 0) ? left / whole : 1;
    }

    /// <summary>On the line across the direction; the fighter keeps how far it stands to the side.</summary>
    private QVVector3d Across(QVVector3d author, QVVector3d direction)
    {
        var line = author + (direction * MoveDistance);
        var length = direction.Magnitude;
        var distance = BattleUtils.EqualDouble(length, 0) ? 0 : (From.Dot(direction) - line.Dot(direction)) / length;
        return From - (direction * distance);
    }
}
