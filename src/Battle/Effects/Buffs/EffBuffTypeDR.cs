public sealed class EffBuffTypeDR : BaseEffect
{
    public long[]? ImmuneState;
    public double Rate;

    public bool CheckRate() => false;
}
