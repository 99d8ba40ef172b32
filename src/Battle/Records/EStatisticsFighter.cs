/// <summary>The slots of a row of counters.</summary>
public enum EStatisticsFighter
{
    None = 0,
    Sid = 1,
    DmgOut = 2,
    HpRecover = 3,
    DmgOutReal = 4,
    DmgInReal = 5,
    CreateGuard = 6,
    StarCount = 7,
    Lv = 8,
    Skin = 9,
    MaxCount = 10,
}
