/// <summary>Keeps the last fight, so that it can be shown again.</summary>
public sealed class BattleRecordManager : ModelBase
{
    public BattleRecord? record;

    public static BattleRecordManager Inst => SingleManager.Instance.GetInstance<BattleRecordManager>()!; // made on first request

    public void MakeRecord(i_fight_arg fightArg, uint Sid) => record = new() { fightArg = fightArg, Sid = Sid };

    public BattleRecord? GetRecord() => record;
}
