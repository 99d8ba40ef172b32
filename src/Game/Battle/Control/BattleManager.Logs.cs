using System.Globalization;
using ProtoBuf;
using static BattleDef;

// For developers: what a battle did, frame by frame, and a record to repeat it. Written only with the battle log on.
public sealed partial class BattleManager
{
    private const string RecordName = "BattleNew.record", TimeFormat = "yyyy-MM-dd_HH-mm-ss.fff";

    /// <summary>Free lines of a developer.</summary>
    public static TextWriter? wr;

    private static string LogFolder => Application.PersistentFolder;

    private static string Stamp => DateTime.Now.ToString(TimeFormat, CultureInfo.InvariantCulture);

    public void SaveLogNew()
    {
        if (!DebugLog || Scene is not { } scene) return;
        var log = Path.Combine(LogFolder, $"Log{Stamp}_new.txt");
        File.Delete(log);
        scene.SaveInfoNew(log);
        MakeRecordNew(replyBattleData, scene.Cmd.GetPlayerCmd(), IsRecord);
        var record = Path.Combine(LogFolder, RecordName);
        if (File.Exists(record)) File.Move(record, Path.Combine(LogFolder, Stamp + RecordName), true);
        SaveLog();
    }

    public void SaveLog()
    {
        if (!DebugLog || Scene is not { } scene) return;
        var log = Path.Combine(LogFolder, $"Log{Stamp}.txt");
        File.Delete(log);
        scene.SaveInfo(log);
    }

    /// <summary>The argument as bytes, with the commands that belong to it.</summary>
    public static void MakeRecordNew(i_fight_arg? fightArg, byte[]? cmd, bool isRecord)
    {
        if (fightArg is not null && !isRecord) fightArg.fight_cmd = cmd;
        using var file = File.Create(Path.Combine(LogFolder, RecordName));
        Serializer.Serialize(file, fightArg ?? new i_fight_arg { sid = Inst.Scene?.Sid ?? 0, fight_cmd = cmd });
    }

    public static void BeginWriter() => wr = new StreamWriter(Path.Combine(LogFolder, "打印信息.txt"), append: true);
}
