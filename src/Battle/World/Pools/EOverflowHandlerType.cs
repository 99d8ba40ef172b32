/// <summary>What a pool does when its limit is reached.</summary>
public enum EOverflowHandlerType
{
    ThrowException = 0,
    ForceUseOldest = 1,
}
