namespace Game.Scenery;

public enum EQualityLevel
{
    None = -1,
    UItra = 0,
    High = 1,
    Middle = 2,
    Low = 3,
}
