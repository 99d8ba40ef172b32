/*
 * Translates between battle commands and a serialised BattleAllCommand, both ways. Outwards,
 * Record sorts commands into the message's three lists, and GetPlayerCmd feeds it the player's own
 * commands. Inwards, SetCmd rebuilds each command and queues it in ExternalActions under its
 * frame. The methods that write and read one kind of command form a pair and must agree on the
 * fields, so a new field needs a change in both.
 */
using static BattleDef;

// The record as bytes. It keeps the low 32 bits of ids, and a replay runs a frame's commands grouped by kind.
public sealed partial class BattleCommand
{
    /// <summary>The player's commands as bytes, null when there are none. Empties the record.</summary>
    public byte[]? GetPlayerCmd()
    {
        if (PlayerAllAction.Count == 0) return null;

        var record = Record(PlayerAllAction);
        PlayerAllAction.Clear();
        return record;
    }

    /// <summary>Commands as the bytes of a record; kinds that no player gives are left out.</summary>
    public static byte[] Record(List<BattleCommandHandler> commands)
    {
        var allCmd = new BattleAllCommand();
        foreach (var command in commands)
        {
            // A new kind of player command needs a case here and a loop in SetCmd, or it will be
            // missing from the replay.
            switch (command)
            {
                case SetAutoGhostSkillCmd cmd: GetAutoGhostSkill(cmd, allCmd); break;
                case SetAutoSkillCmd cmd: GetSetAutoSkillCmd(cmd, allCmd); break;
                case UseSkillCmd cmd: GetSetUseSkillCmd(cmd, allCmd); break;
            }
        }
        return ProtoUtils.Serialize(allCmd);
    }

    /// <summary>Queues the commands of a record, beside those already queued or in their place.</summary>
    public void SetCmd(byte[]? byteArray, bool isAdd)
    {
        // Null leaves the queue untouched, even when isAdd is false.
        if (byteArray == null) return;

        var allCmd = ProtoUtils.Deserialize<BattleAllCommand>(byteArray);
        // Comes after the bytes have been read, so an exception while reading keeps the old queue.
        if (!isAdd) ClearQueue();

        foreach (var message in allCmd.AutoGhostSkillCmd)
        {
            var cmd = new SetAutoGhostSkillCmd();
            SetAutoGhostCmd(cmd, message);
            // A record may steer only the attackers' switches; a command for the defenders is
            // logged and dropped, and the rest of the record goes on.
            if (cmd.TeamType == ETeamType.Defender) Log.Error("不应该接收设置防守方自动合击技的指令");
            else SetExternalActions(cmd);
        }
        foreach (var message in allCmd.AutoSkillCmd)
        {
            var cmd = new SetAutoSkillCmd();
            SetAutoSkill(cmd, message);
            if (cmd.teamType == ETeamType.Defender) Log.Error("不应该接收设置防守方自动怒气技的指令");
            else SetExternalActions(cmd);
        }
        foreach (var message in allCmd.SkillCmd)
        {
            var cmd = new UseSkillCmd();
            SetUseSkill(cmd, message);
            SetExternalActions(cmd);
        }
    }

    public byte[] GetTestCmd() => Record(
    [
        new SetAutoGhostSkillCmd { IsInit = true, IsAuto = 1 },
        new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill },
    ]);

    /// <summary>
    /// Where overflow is unchecked, the casts to ulong keep the bits of a negative number: -1
    /// becomes 18446744073709551615, and the cast to long in SetAutoGhostCmd gives -1 again.
    /// </summary>
    public static void GetAutoGhostSkill(SetAutoGhostSkillCmd cmd, BattleAllCommand allCmd) => allCmd.AutoGhostSkillCmd.Add(new WebSetAutoGhostSkillCmd
    {
        Frame = StampOf(cmd),
        GhostIndex = (ulong)cmd.GhostIndex,
        IsInit = cmd.IsInit,
        IsAuto = (ulong)cmd.IsAuto,
        Order = cmd.Order,
        TeamType = (uint)cmd.TeamType,
    });

    public static void GetSetAutoSkillCmd(SetAutoSkillCmd cmd, BattleAllCommand allCmd) => allCmd.AutoSkillCmd.Add(new WebSetAutoSkillCmd
    {
        Frame = StampOf(cmd),
        AiSkillState = (uint)cmd.fighterAiSkillState,
        TeamType = (uint)cmd.teamType,
    });

    /// <summary>
    /// The casts to uint cut long ids: 4294967301 is stored as 5, and SetUseSkill reads back 5.
    /// </summary>
    public static void GetSetUseSkillCmd(UseSkillCmd cmd, BattleAllCommand allCmd) => allCmd.SkillCmd.Add(new WebUseSkillCmd
    {
        Frame = StampOf(cmd),
        ExecutorUid = (uint)cmd.ExecutorUid,
        SkillSid = (uint)cmd.SkillSid,
        TargetUid = (uint)cmd.TargetUid,
        TargetPos = PointOf(cmd.TargetPos),
        OrginPos = PointOf(cmd.OrginPos),
        IsAuto = cmd.IsAuto,
        IsMasterSkill = cmd.IsMasterSkill,
    });

    public static void SetAutoGhostCmd(SetAutoGhostSkillCmd cmd, WebSetAutoGhostSkillCmd PbCmd)
    {
        cmd.Frame = FrameOf(PbCmd.Frame);
        cmd.GhostIndex = (long)PbCmd.GhostIndex;
        cmd.IsInit = PbCmd.IsInit;
        cmd.IsAuto = (long)PbCmd.IsAuto;
        cmd.Order = PbCmd.Order;
        cmd.TeamType = (ETeamType)PbCmd.TeamType;
    }

    public static void SetAutoSkill(SetAutoSkillCmd cmd, WebSetAutoSkillCmd PbCmd)
    {
        cmd.Frame = FrameOf(PbCmd.Frame);
        cmd.fighterAiSkillState = (FighterAiSkillState)PbCmd.AiSkillState;
        cmd.teamType = (ETeamType)PbCmd.TeamType;
    }

    public static void SetUseSkill(UseSkillCmd cmd, WebUseSkillCmd PbCmd)
    {
        cmd.Frame = FrameOf(PbCmd.Frame);
        cmd.ExecutorUid = (long)PbCmd.ExecutorUid;
        cmd.SkillSid = (long)PbCmd.SkillSid;
        cmd.TargetUid = (long)PbCmd.TargetUid;
        cmd.TargetPos = VectorOf(PbCmd.TargetPos);
        cmd.OrginPos = VectorOf(PbCmd.OrginPos);
        cmd.IsAuto = PbCmd.IsAuto;
        cmd.IsMasterSkill = PbCmd.IsMasterSkill;
    }

    /// <summary>Queues a command under its own frame. A replayed command is no part of the new record.</summary>
    public void SetExternalActions(BattleCommandHandler cmd)
    {
        // Frame is the key, so it must be filled in before the call; commands of one frame share a
        // list in the order they were queued.
        ListOf(ExternalActions, (uint)cmd.Frame).Add(cmd);
        if (DebugLog) ListOf(LogDic, (uint)cmd.Frame).Add(cmd.Serialize());
    }

    private static WebBattleCommand StampOf(BattleCommandHandler cmd) => new() { Frame = (ulong)cmd.Frame };

    /// <summary>
    /// The casts cut the scaled coordinates toward zero, so 12.9 is stored as 12 and -12.9 as -12.
    /// A replayed position can therefore differ slightly from the played one.
    /// </summary>
    private static BattlePoint PointOf(QVVector3d v) => new()
    {
        X = (long)(v.x * FloatToLong),
        Y = (long)(v.y * FloatToLong),
        Z = (long)(v.z * FloatToLong),
    };

    private static long FrameOf(WebBattleCommand? stamp) => (long)Required(stamp).Frame;

    private static QVVector3d VectorOf(BattlePoint? point) =>
        new(Required(point).X * LongToFloat, Required(point).Y * LongToFloat, Required(point).Z * LongToFloat);

    /// <summary>
    /// A message part can be null after reading. Going on with a made-up frame or position would
    /// change the replay, so a missing part throws with the name of its type, such as BattlePoint.
    /// </summary>
    private static T Required<T>(T? part) where T : class => part ?? throw new InvalidDataException($"a recorded command lacks its {typeof(T).Name}");
}
