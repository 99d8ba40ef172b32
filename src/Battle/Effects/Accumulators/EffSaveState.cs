public sealed class EffSaveState : BaseEffect
{
    public int IsRecordHp;
    public int IsRecordMp;
    public int HpCanLessReturn;
    public int MpCanLessReturn;
}
