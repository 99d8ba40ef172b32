/// <summary>Places and turns of the battle camera by who is in the air.</summary>
public sealed class BattleCameraCfg : Config
{
    public readonly float RightOffst, RightHeight, RightBackX, RightBackZ;
    public readonly float MiddleSize, MiddleSizeY;
    public readonly float MoveSpeed, RotSpeed;
    public readonly bool IsRot;
    public readonly float Distance;
    public readonly float[] FloorPos = [], FloorRot = [];
    public readonly float[] EnemyUpPos = [], EnemyUpRot = [];
    public readonly float[] SelfUpPos = [], SelfUpRot = [];
    public readonly float[] IdlePos = [], IdleRot = [];
    public readonly float[] FloorLook = [], EnemyUpLook = [], SelfUpUpLook = [], IdleLook = [];
    public readonly float[] MaxBackPos = [], MaxBackRot = [];
    public readonly float BackDis, MaxBackDis, NearRange;
}
