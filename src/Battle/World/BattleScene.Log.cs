using System.Text;
using static BattleDef;

// Two runs of one battle can be compared frame by frame: a picture of both sides a frame, and free lines that commands,
// behaviours and effects add.
public sealed partial class BattleScene
{
    public readonly Dictionary<uint, string> LogDic = [];
    public readonly Dictionary<uint, List<string>> LogDicNew = [];

    public void AddFrameLogNew(uint frame, string str)
    {
        if (!LogDicNew.TryGetValue(frame, out var lines)) LogDicNew.Add(frame, lines = []);
        lines.Add(str);
    }

    /// <summary>Writes the picture of every frame.</summary>
    public void SaveInfo(TextWriter writer)
    {
        if (!DebugLog) return;

        foreach (var (frame, text) in LogDic) writer.Write($"帧：{frame}\n{text}");
    }

    /// <summary>Writes the free lines of every frame, five to a line of text.</summary>
    public void SaveInfoNew(TextWriter writer)
    {
        if (!DebugLog) return;

        foreach (var (frame, lines) in LogDicNew)
        {
            writer.Write($"帧：{frame}");
            for (var i = 0; i < lines.Count; i++) writer.Write(i % 5 == 0 ? "\n" + lines[i] : lines[i]);
            writer.Write("\n");
        }
    }

    private void AddFrameLogString(uint Frame)
    {
        var text = new StringBuilder().AppendLine(new string('-', 63));
        AppendSide(text, "Attackers:", Battle.Attackers);
        AppendSide(text, "Defenders:", Battle.Defenders);
        if (Cmd.LogDic.TryGetValue(Frame, out var commands))
        {
            foreach (var command in commands) text.AppendLine("Cmd:").AppendLine(command);
        }
        LogDic.Add(Frame, text.ToString());
    }

    private static void AppendSide(StringBuilder text, string title, TeamData? team)
    {
        text.AppendLine(title);
        foreach (var fighter in team?.AllFighters ?? []) text.AppendLine(GetBattleInfo(fighter));
    }

    private static string GetBattleInfo(Fighter? f)
    {
        if (f == null) return "";

        var text = new StringBuilder();
        text.Append($"Sid:{f.Data.Sid} Uid:{f.Uid} Pos:{f.Trans.Pos} RunningBehavior:{f.RunningBehavior} Effects:");
        var effects = f.Effect.AllEffects.Values.ToArray();
        QVUtils.BubbleSort(effects, (a, b) => a.Sid.CompareTo(b.Sid));
        foreach (var effect in effects) text.Append(effect.GetType().Name).Append('#');

        text.Append(" Props:");
        var props = f.Data.GetNowProp();
        for (var i = 0; i < props.Length; i++) text.Append($"{(EFightProp)i}:{props[i]}|");
        return text.ToString();
    }
}
