/*
 * Lists columns without content, rows that nothing names and delegate fields that no script sets.
 * Find compiles the tables, and the constructor then gathers two indexes: where numbers stand in
 * scripts, JSON, program and cells, and which rows a column leads to. Columns, Rows and Hooks
 * afterwards compare what is offered with what was gathered. If the tables have mistakes, those
 * are returned instead of a list.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using TamselCore;

namespace ContentBuilder.Tables;

/// <summary>What the program offers and the content leaves lying about: columns, rows and hooks. A list to read, no mistakes.</summary>
public sealed partial class Unused
{
    /// <summary>Smaller numbers mean too many things; they count only in a column that leads to the row's table.</summary>
    private const long FirstTelling = 1000;

    private readonly TableCompiler tables;
    /// <summary>
    /// All Lua scripts as one text, searched for numbers at first and for hooks later.
    /// </summary>
    private readonly string scripts;
    private readonly string[] names;

    /// <summary>Rows to which the column of another table leads.</summary>
    private readonly HashSet<(string Table, string Id)> led = [];

    /// <summary>Where each number stands. The program itself names a few rows.</summary>
    private readonly Dictionary<string, HashSet<string>> named = [];

    private Unused(Sources sources, TableCompiler tables)
    {
        this.tables = tables;
        // Tables without a row type are left out, for ColumnsOf looks each name up in RowTypes and
        // would throw.
        names = [.. tables.AsText.Keys.Where(TableCompiler.RowTypes.ContainsKey).Order(StringComparer.Ordinal)];
        scripts = string.Join('\n', sources.Find("scripts", ".lua").Select(script => File.ReadAllText(script.File)));
        var texts = sources.Find("fights", ".json").Concat(sources.Find("templates", ".json")).Select(found => found.File)
            .Concat(Directory.EnumerateFiles(Path.Combine(sources.Repository, "src"), "*.cs", SearchOption.AllDirectories));
        // These places have the empty name, which can never equal that of a row, so a number found
        // here always counts as named from outside.
        foreach (var text in texts.Select(File.ReadAllText).Append(scripts))
            foreach (Match number in Number().Matches(text)) Name(number.Value, "");
        foreach (var table in names) FollowCells(table);
    }

    public static IEnumerable<string> Find(BuildOptions options)
    {
        var sources = new Sources(options.Repository, options.Content);
        var mistakes = new Mistakes(sources);
        var tables = new TableCompiler(sources, new Texts(sources, mistakes), mistakes);
        // Counting is what makes the iterator run; the assets themselves are thrown away. Before
        // it the tables and the mistakes would still be empty.
        _ = tables.Compile().Count();
        if (mistakes.Lines.Count > 0) return mistakes.Lines;
        var unused = new Unused(sources, tables);
        return [.. unused.Columns(), .. unused.Rows(), .. unused.Hooks()];
    }

    private IEnumerable<string> Columns()
    {
        foreach (var table in names)
        {
            // One filled cell in any row is enough. A column that the class has and the header
            // lacks is never filled, so it is listed as well.
            var filled = tables.Rows(table).SelectMany(row => row).Where(cell => cell.Value != "").Select(cell => cell.Key).ToHashSet();
            string[] empty = [.. ColumnsOf(table).Select(column => column.Name).Where(column => !filled.Contains(column))];
            if (empty.Length > 0) yield return $"columns of {table}: {string.Join(' ', empty)}";
        }
    }

    private IEnumerable<string> Rows()
    {
        foreach (var table in names)
        {
            var isLed = led.Any(row => row.Table == table);
            // Row 12 is judged only in a table to which some cell leads. Elsewhere rows below 1000
            // are passed over, since nothing could be said about them.
            var ids = tables.Rows(table).Select(row => row["id"]).Where(id => isLed || long.Parse(id) >= FirstTelling);
            string[] idle = [.. ids.Where(id => !IsNamed(table, id))];
            if (idle.Length > 0) yield return $"rows of {table}: {string.Join(' ', idle)}";
        }
    }

    /// <summary>
    /// A row does not name itself: 2001 repeated in another cell of row 2001 has that row as its
    /// only place and leaves it idle. The same number in a script or in another row is enough.
    /// Below 1000 only a leading column counts.
    /// </summary>
    private bool IsNamed(string table, string id) =>
        led.Contains((table, id)) || long.Parse(id) >= FirstTelling && named.TryGetValue(id, out var places) && places.Any(place => place != $"{table} {id}");

    /// <summary>Several classes have a hook of one name, so a script sets it where both names stand together.</summary>
    private IEnumerable<string> Hooks()
    {
        var hooks = typeof(Game.StartUp.Launcher).Assembly.GetExportedTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(field => field.FieldType.IsSubclassOf(typeof(Delegate)) && !field.IsInitOnly).ToLookup(field => field.Name);
        // With "Done" in classes A and B, "A.Done" in a script settles the one in A alone. A name
        // found in one class needs just the whole word.
        foreach (var same in hooks.OrderBy(same => same.Key, StringComparer.Ordinal))
            foreach (var hook in same)
                if (!Regex.IsMatch(scripts, same.Count() > 1 ? $@"\b{hook.DeclaringType!.Name}\W+{hook.Name}\b" : $@"\b{hook.Name}\b"))
                    yield return $"hook {hook.DeclaringType!.Name}.{hook.Name}";
    }

    private void FollowCells(string table)
    {
        // Begins with the untyped columns; a column whose type is a row class then sets its own
        // target, replacing a listed one.
        var targets = TableReferences.Rows.Where(way => way.Table == table).ToDictionary(way => way.Column, way => way.Target);
        foreach (var column in ColumnsOf(table))
            if (RowIn(column.FieldType) is { } target) targets[column.Name] = target;
        // The id is skipped, or each row would seem to be named. "31#32" under Skill_id in row 5
        // of monster_cfg notes both numbers at "monster_cfg 5" and both as led rows of
        // monster_skill_cfg.
        foreach (var row in tables.Rows(table))
            foreach ((var column, var cell) in row.Where(cell => cell.Key != "id"))
                foreach (var value in cell.Split('#', '|', '&', '+'))
                {
                    Name(value, $"{table} {row["id"]}");
                    if (targets.TryGetValue(column, out var target)) led.Add((target, value));
                }
    }

    private void Name(string id, string place)
    {
        if (!named.TryGetValue(id, out var places)) named[id] = places = [];
        places.Add(place);
    }

    /// <summary>
    /// Columns are the readonly fields that the class itself declares; inherited and writable ones
    /// are not looked at.
    /// </summary>
    private static IEnumerable<FieldInfo> ColumnsOf(string table) =>
        TableCompiler.RowTypes[table].GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Where(field => field.IsInitOnly);

    private static string? RowIn(Type type)
    {
        while (type.IsArray) type = type.GetElementType()!;
        return ConfigManager.IsConfigClass(type) ? type.Name : null;
    }

    /// <summary>
    /// Four digits fit the limit of 1000. "(2001)" is found, but "x2001", "2001f" and "3.1416" are
    /// not, because no letter, digit, underscore or dot may touch the number.
    /// </summary>
    [GeneratedRegex(@"(?<![\w.])\d{4,}(?![\w.])")]
    private static partial Regex Number();
}
