/*
 * Turns the tab-separated tables, and one built from the texts, into assets of a single bundle.
 * Compile fills a dictionary with the text form, Import loads it into the static ConfigManager and
 * checks it there, and the export reads the rows back out of that manager. Import goes in stages,
 * and a later one runs if those before it added no mistake. Any recorded mistake stops the output.
 * AsText and Rows show that same dictionary, so they are empty until the sequence from Compile is
 * enumerated.
 */
using System.Text;
using TamselCore;

namespace ContentBuilder.Tables;

/// <summary>Checks the text tables and writes them in the form that the game reads.</summary>
public sealed class TableCompiler(Sources sources, Texts texts, Mistakes mistakes)
{
    private const string Bundle = "ConfigByte/configbyte_bundle", Languages = "battle_language_cfg", Clips = "AnimationConfig";
    private const int HeaderLines = 3;

    /// <summary>These the game reads as text.</summary>
    private static readonly string[] PlainTexts = ["audio_cfg", "BattleCameraCfg", "DenyWordConfig", Clips];
    /// <summary>
    /// A table's file name has to equal the class name, without its namespace. Two row classes of
    /// one name would make ToDictionary throw and leave the whole type unusable.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Type> RowTypes = new[] { typeof(BattleTables), typeof(ConfigManager), typeof(Game.StartUp.Launcher) }
        .SelectMany(known => known.Assembly.GetTypes()).Where(ConfigManager.IsConfigClass).ToDictionary(type => type.Name);

    /// <summary>
    /// The empty text is here for lists: "1||0" splits into "1", "" and "0". A wholly empty cell
    /// has left Fault before this is asked.
    /// </summary>
    private static readonly HashSet<string> Booleans = new(["", "true", "false", "1", "0"], StringComparer.OrdinalIgnoreCase);

    private readonly Dictionary<string, string> tables = [];

    /// <summary>All tables in their text form, by name.</summary>
    public IReadOnlyDictionary<string, string> AsText => tables;

    /// <summary>Each reads as what its column holds.</summary>
    public bool AreCellsSound { get; private set; } = true;

    /// <summary>Line by line, for whatever has to look into a table; the header's three lines are left out.</summary>
    public IEnumerable<Dictionary<string, string>> Rows(string table)
    {
        // An unknown table gives no rows, and neither does one with fewer than three lines. Zip
        // ends at the shorter side: a row of two cells under three columns has no key for the
        // third, so readers need a default for it.
        if (!tables.TryGetValue(table, out var text)) yield break;
        var lines = text.Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length < HeaderLines) yield break;
        var names = lines[HeaderLines - 1].Split('\t');
        foreach (var line in lines.Skip(HeaderLines).Where(HasId))
            yield return names.Zip(line.Split('\t')).ToDictionary(cell => cell.First, cell => cell.Second);
    }

    /// <summary>
    /// Being an iterator, it does nothing until somebody enumerates it, and a second enumeration
    /// would read and import everything again. The mistakes it looks at are those of the shared
    /// list, including ones recorded before it began.
    /// </summary>
    public IEnumerable<Asset> Compile()
    {
        foreach ((var name, var file) in sources.Find("tables", ".txt")) tables[name] = mistakes.ReadText(file);
        tables[Languages] = LanguageTable();
        CheckClips();
        Import();
        if (mistakes.Lines.Count > 0) yield break;
        foreach ((var name, var text) in tables.OrderBy(table => table.Key, StringComparer.Ordinal))
        {
            // A plain table goes out as its own text even where it has a row type. The others are
            // exported from the rows that Import left in the manager, not from the text here.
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
        // Mistakes from reading files or from CheckClips do not hold up the stages below, since
        // they compare with this count. With two recorded before, the cells are still checked as
        // long as the number stays at two.
        var earlier = mistakes.Lines.Count;
        // Taking an entry out of a Dictionary during its enumeration is allowed in current .NET;
        // adding or replacing one here would not be as harmless, for a new key makes the loop
        // throw.
        foreach ((var name, var text) in tables)
        {
            if (PlainTexts.Contains(name) && RowTypes.GetValueOrDefault(name) == null) continue;
            if (RowTypes.GetValueOrDefault(name) is not { } type)
            {
                mistakes.Add($"tables/{name}.txt", "no row type is called so");
                continue;
            }
            // nobody misses its rows then
            if (!HasSoundHeader(name, type, text)) tables.Remove(name);
            else ConfigManager.Instance.ImportStrInfo(type, text);
            Tell(name);
        }
        // every row that leads to a wrong one would complain, too
        if (mistakes.Lines.Count == earlier)
        {
            CheckCells();
            AreCellsSound = mistakes.Lines.Count == earlier;
        }
        // Asking for the dictionary of a type can log further errors. They are looked for last,
        // when headers and cells have passed, and are put down under the table asked for.
        if (mistakes.Lines.Count == earlier)
            foreach (var name in tables.Keys)
            {
                if (RowTypes.GetValueOrDefault(name) is not { } type || !ConfigManager.Instance.IsExistDic(type)) continue;
                ConfigManager.Instance.GetConfigDic(type);
                Tell(name);
            }
        Log.Init(null);

        // Moves what was logged since the last call to one table. Without the clearing, the next
        // table would be blamed for the same lines.
        void Tell(string name)
        {
            foreach (var line in errors.Lines) mistakes.Add($"tables/{name}.txt", line);
            errors.Lines.Clear();
        }
    }

    private bool HasSoundHeader(string name, Type type, string text)
    {
        var lines = text.Split("\r\n");
        // Rows and CheckCells drop empty lines before they count to the third, so an empty header
        // line would shift the names. With the CR LF pairs taken out, any CR or LF still there
        // stood alone.
        if (lines.Length < HeaderLines || lines[..HeaderLines].Contains("") || !lines[2].StartsWith("id", StringComparison.Ordinal) || text.Replace("\r\n", "").AsSpan().ContainsAny('\r', '\n'))
        {
            mistakes.Add($"tables/{name}.txt", "a table has three header lines, and all lines end with CR LF");
            return false;
        }
        string[] types = lines[0].Split('\t'), names = lines[2].Split('\t');
        // CheckCells takes it for granted that each name is a field, and Rows would throw on a
        // name that comes twice. Three types for two columns are a mistake, two types for three
        // columns pass.
        string[] wrong =
        [
            .. names.Where(column => type.GetField(column) == null).Select(column => $"{name} has no column {column}"),
            .. names.CountBy(column => column).Where(column => column.Value > 1).Select(column => $"the column {column.Key} is there {column.Value} times"),
            .. types.Length > names.Length ? [$"there are {types.Length} column types for {names.Length} columns"] : Array.Empty<string>(),
        ];
        foreach (var what in wrong) mistakes.Add($"tables/{name}.txt", what);
        return wrong.Length == 0;
    }

    /// <summary>The one table without a header: a number and a clip in each line.</summary>
    private void CheckClips()
    {
        var clips = new HashSet<string>();
        // The clip must be new: after "7, tab, Idle" a line "8, tab, Idle" fails. Cells after the
        // second are ignored, and without the table there is nothing to check.
        foreach (var line in tables.GetValueOrDefault(Clips, "").Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries))
            if (line.Split('\t') is not [var number, var clip, ..] || !int.TryParse(number, out _) || !clips.Add(clip)) mistakes.Add($"tables/{Clips}.txt", $"\"{line}\" is no number and new clip");
    }

    /// <summary>
    /// Runs after all tables are imported, because a cell may lead to a row of any of them. It
    /// relies on HasSoundHeader for the place of the names and for their fields.
    /// </summary>
    private void CheckCells()
    {
        foreach ((var table, var text) in tables)
        {
            if (!RowTypes.TryGetValue(table, out var type)) continue;
            var lines = text.Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
            var columns = lines[HeaderLines - 1].Split('\t').Select(name => type.GetField(name)!).ToArray();
            foreach (var cells in lines.Skip(HeaderLines).Where(HasId).Select(line => line.Split('\t')))
            {
                if (cells.Length > columns.Length) mistakes.Add($"tables/{table}.txt", $"row {cells[0]} has {cells.Length} cells for {columns.Length} columns");
                foreach ((var column, var cell) in columns.Zip(cells))
                    if (Fault(cell, column.FieldType) is { } fault) mistakes.Add($"tables/{table}.txt", $"row {cells[0]}, {column.Name}: {fault}");
            }
        }
    }

    /// <summary>
    /// Gives null for a sound cell, otherwise the words for the mistake.
    /// </summary>
    private static string? Fault(string cell, Type type)
    {
        if (cell == "") return null;
        // Lists are taken apart down to what they hold: int[][] and List<int[]> both end at int.
        // Of several type arguments the first counts.
        var item = type;
        while (item.IsArray || item.IsGenericType) item = item.IsArray ? item.GetElementType()! : item.GetGenericArguments()[0];
        var values = cell.Split('#', '|', '&');
        if (item == typeof(bool)) return values.FirstOrDefault(value => !Booleans.Contains(value)) is { } neither ? $"{neither} is neither true nor false" : null;
        if (ConfigManager.IsConfigClass(item)) return values.FirstOrDefault(id => !LeadsTo(item, id)) is { } lost ? $"{lost} is no row of {item.Name}" : null;
        foreach (var level in item == typeof(double) ? values.Where(value => value.StartsWith('@')) : [])
        {
            if (!LeadsTo(typeof(ConfigLevelVar), level[(level.IndexOf(':') + 1)..])) return $"{level} is no row of {nameof(ConfigLevelVar)}";
            // that row answers for itself
            cell = cell.Replace(level, "0");
        }
        if (ConfigManager.Instance.ParseConfigField(new Config(), cell, type, VaryingExtension.DefaultEx) != null) return null;
        return $"{cell} is no {(item.IsEnum ? item.Name : ConfigManager.GetConfigClassName(type))}";
    }

    /// <summary>
    /// An underscore stands for the minus sign: "_5" leads to row -5, while "3_4" becomes "3-4" and
    /// leads nowhere.
    /// </summary>
    private static bool LeadsTo(Type table, string id) => long.TryParse(id.Replace('_', '-'), out var number) && ConfigManager.Instance.Contains(table, number);

    /// <summary>A line without one is a designer's note.</summary>
    private static bool HasId(string line) => line[0] != '\t';

    /// <summary>Texts with a number are those that rows name.</summary>
    private string LanguageTable()
    {
        // Gets three header lines like a table from a file, as it passes the same checks. The
        // order is by number, so 9 comes before 10.
        var lines = new List<string> { "long\tstring", "id\tCN", "id\tCN" };
        lines.AddRange(texts.First.Where(text => long.TryParse(text.Key, out _)).OrderBy(text => long.Parse(text.Key)).Select(text => $"{text.Key}\t{text.Value}"));
        return string.Join("\r\n", lines) + "\r\n";
    }

    private sealed class ErrorList : LoggerUtility
    {
        /// <summary>
        /// Outlives the clearing of Lines, so a message is told once per import, under the table
        /// that met it first. Debug and Warning count as errors, too; Info is dropped.
        /// </summary>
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
