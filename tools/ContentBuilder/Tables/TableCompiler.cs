using System.Text;
using TamselCore;

namespace ContentBuilder.Tables;

/// <summary>Checks the text tables and writes them in the form that the game reads.</summary>
public sealed class TableCompiler(Sources sources, Texts texts, Mistakes mistakes)
{
    private const string Bundle = "ConfigByte/configbyte_bundle", Languages = "battle_language_cfg";

    /// <summary>These the game reads as text.</summary>
    private static readonly string[] PlainTexts = ["audio_cfg", "BattleCameraCfg", "DenyWordConfig", "AnimationConfig"];
    public static readonly IReadOnlyDictionary<string, Type> RowTypes = new[] { typeof(BattleTables), typeof(ConfigManager), typeof(Game.StartUp.Launcher) }
        .SelectMany(known => known.Assembly.GetTypes()).Where(ConfigManager.IsConfigClass).ToDictionary(type => type.Name);

    private readonly Dictionary<string, string> tables = [];

    /// <summary>All tables in their text form, by name.</summary>
    public IReadOnlyDictionary<string, string> AsText => tables;

    /// <summary>Line by line, for whatever has to look into a table; the header's three lines are left out.</summary>
    public IEnumerable<Dictionary<string, string>> Rows(string table)
    {
        if (!tables.TryGetValue(table, out var text)) yield break;
        string[] lines = text.Split("\r\n", StringSplitOptions.RemoveEmptyEntries), names = lines[2].Split('\t');
        foreach (var line in lines.Skip(3))
            yield return names.Zip(line.Split('\t')).ToDictionary(cell => cell.First, cell => cell.Second);
    }

    public IEnumerable<Asset> Compile()
    {
        foreach ((var name, var file) in sources.Find("tables", ".txt")) tables[name] = File.ReadAllText(file);
        tables[Languages] = LanguageTable();
        Import();
        if (mistakes.Lines.Count > 0) yield break;
        foreach ((var name, var text) in tables.OrderBy(table => table.Key, StringComparer.Ordinal))
        {
            var content = PlainTexts.Contains(name) ? Encoding.UTF8.GetBytes(text)
                : RowTypes.GetValueOrDefault(name) is { } type ? ConfigManager.Instance.ExportBinaryInfo(type) : null;
            if (content != null) yield return new Asset($"ConfigByte/{name}", "text", content) { Bundle = Bundle };
        }
    }

    private void Import()
    {
        ConfigManager.Reset();
        var errors = new ErrorList();
        Log.Init(errors);
        Log.Level = Log.LogLevel.All;
        foreach ((var name, var text) in tables)
        {
            if (PlainTexts.Contains(name) && RowTypes.GetValueOrDefault(name) == null) continue;
            if (RowTypes.GetValueOrDefault(name) is not { } type)
            {
                mistakes.Add($"tables/{name}.txt", "no row type is called so");
                continue;
            }
            if (HasSoundHeader(name, type, text)) ConfigManager.Instance.ImportStrInfo(type, text);
            Tell(name);
        }
        // reading the rows finds cells that do not parse and rows of other tables that are missing
        foreach (var name in tables.Keys)
        {
            if (RowTypes.GetValueOrDefault(name) is not { } type || !ConfigManager.Instance.IsExistDic(type)) continue;
            ConfigManager.Instance.GetConfigDic(type);
            Tell(name);
        }
        Log.Init(null);

        void Tell(string name)
        {
            foreach (var line in errors.Lines) mistakes.Add($"tables/{name}.txt", line);
            errors.Lines.Clear();
        }
    }

    private bool HasSoundHeader(string name, Type type, string text)
    {
        var lines = text.Split("\r\n");
        if (lines.Length < 3 || text.Replace("\r\n", "").Contains('\n'))
        {
            mistakes.Add($"tables/{name}.txt", "a table has three header lines, and all lines end with CR LF");
            return false;
        }
        var missing = MissingColumns(type, text);
        foreach (var column in missing) mistakes.Add($"tables/{name}.txt", $"{name} has no column {column}");
        return missing.Length == 0;
    }

    /// <summary>Texts with a number are those that rows name.</summary>
    private string LanguageTable()
    {
        var lines = new List<string> { "long\tstring", "id\tCN", "id\tCN" };
        lines.AddRange(texts.First.Where(text => long.TryParse(text.Key, out _)).OrderBy(text => long.Parse(text.Key)).Select(text => $"{text.Key}\t{text.Value}"));
        return string.Join("\r\n", lines) + "\r\n";
    }

    private static string[] MissingColumns(Type type, string text) =>
        text.Split("\r\n") is [_, _, var names, ..] ? [.. names.Split('\t').Where(column => type.GetField(column) == null)] : [];

    private sealed class ErrorList : LoggerUtility
    {
        private readonly HashSet<string> told = [];

        public List<string> Lines { get; } = [];
        public void Debug(string text) => Error(text);
        public void Info(string text) { }
        public void Warning(string text) => Error(text);

        /// <summary>Below the first line stands where in the builder it was found. Each table that leads to a wrong row finds it again.</summary>
        public void Error(string text)
        {
            var line = text.Split('\n')[0];
            if (told.Add(line)) Lines.Add(line);
        }
    }
}
