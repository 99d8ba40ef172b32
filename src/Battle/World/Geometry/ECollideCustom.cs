/// <summary>On which side of a wall's start a block was laid.</summary>
public enum ECollideCustom : uint
{
    Right = 0,
    Down = 1,
    Left = 2,
    Up = 3,
}
