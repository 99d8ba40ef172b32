namespace Core.Tests.Tables;

internal static class TableText
{
    /// <summary>A text table from lines whose cells are separated by blanks; "." is an empty cell.</summary>
    public static string Of(string types, string names, params string[] rows) =>
        string.Concat(new[] { types, "a comment", names }.Concat(rows)
            .Select(line => string.Join('\t', line.Split(' ').Select(cell => cell == "." ? "" : cell)) + "\r\n"));
}
