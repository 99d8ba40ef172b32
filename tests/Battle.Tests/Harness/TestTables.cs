using System.Reflection;

namespace Battle.Tests.Harness;

/// <summary>
/// The rows of all tests, from the files of the folder Tables: one file for each row type, one line for each row, an id and
/// then column=value. Take ids that no other test uses.
/// </summary>
public static class TestTables
{
    private static readonly Lazy<bool> Loaded = new(() =>
    {
        BattleTables.Import(TextOf);
        return true;
    });

    public static void Load() => _ = Loaded.Value;

    private static string? TextOf(string rowType)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Tables", rowType + ".txt");
        if (!File.Exists(file)) return null;

        var rows = File.ReadLines(file).Where(line => line != "").Select(line => line.Split(' ')).ToArray();
        var columns = rows.SelectMany(row => row.Skip(1)).Select(cell => cell[..cell.IndexOf('=')]).Distinct().ToArray();
        var type = Array.Find(BattleTables.RowTypes, type => type.Name == rowType)!;
        string[] header = [Line(["long", .. columns.Select(column => TypeOf(type, column))]), Line(["id", .. columns]), Line(["id", .. columns])];
        return string.Concat(header.Concat(rows.Select(row => Line([row[0], .. columns.Select(column => CellOf(row, column))]))));
    }

    private static string Line(IEnumerable<string> cells) => string.Join('\t', cells) + "\r\n";

    private static string TypeOf(Type type, string column) =>
        type.GetField(column, BindingFlags.Public | BindingFlags.Instance) is { } field
            ? ConfigManager.GetConfigClassName(field.FieldType) ?? column
            : throw new InvalidDataException($"{type.Name} has no column {column}");

    private static string CellOf(string[] row, string column) =>
        row.Skip(1).FirstOrDefault(cell => cell.StartsWith(column + "=", StringComparison.Ordinal))?[(column.Length + 1)..] ?? "";
}
