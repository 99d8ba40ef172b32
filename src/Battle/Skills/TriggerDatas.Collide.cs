using static BattleDef;

public sealed partial class TriggerDatas
{
    public static void CollideTest(EAttackRangeType AttackRange, double AttackR, double AttackAngel, double AttackWidth, double AttackHeight,
        List<Fighter> lstFillterFighter, List<Fighter> lstCollideFighter, QVVector3d TargetPos, QVVector3d TargetForward) { }

    public static bool CollideRectWall(CollideWall wall, EAttackRangeType MissleAttackRange, double MissleAttackR, double MissleAttackAngel,
        double MissleAttackWidth, double MissleAttackHeight, QVVector2d MissletPos, QVVector2d MissleForward,
        QVMatrix2X2 MissleRotasionMatrix, List<CollideCircle> blocks) => false;
}
