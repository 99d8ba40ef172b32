public sealed class EffRecordAttribute : BaseEffect
{
    public int RecordIndex;
}
