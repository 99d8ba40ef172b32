/// <summary>What is kept of one battle so that it can be shown again.</summary>
public sealed class BattleRecord
{
    public bool isProto;
    public i_fight_arg? fightArg;
    public byte[]? cmd;
    public uint Sid;
    public long[]? CurTestAttackerSid;
    public long[][]? CurTestDefenderSid;
}
