using System.Text;

/// <summary>Appends a battle's debug logs to files, so that two runs can be compared.</summary>
public static class BattleLogFiles
{
    public static void SaveInfo(this BattleScene scene, string path) => Append(path, scene.SaveInfo);

    public static void SaveInfoNew(this BattleScene scene, string path) => Append(path, scene.SaveInfoNew);

    private static void Append(string path, Action<TextWriter> save)
    {
        if (!BattleDef.DebugLog)
            return;

        using var writer = new StreamWriter(ScriptFences.ToWrite(path), append: true, new UTF8Encoding(false));
        save(writer);
    }
}
