public sealed class EffChangeCount : BaseEffect
{
    public int ChangeNum;
    public bool IsOverLimit;
    public long[]? BuffIds;
}
