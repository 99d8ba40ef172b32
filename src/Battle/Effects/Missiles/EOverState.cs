/// <summary>Why a missile ended.</summary>
public enum EOverState
{
    None = 0,
    TimeOver = 1,
    HitOver = 2,
    BlockOver = 3,
    AchieveOver = 4,
    End = 10,
}
