namespace TamselCore;

/// <summary>A raw text row: its place among the lines of its table, its cells, and the columns they came with.</summary>
internal sealed record FileLineInfo(int Index, string[] LineData, RowField[] Columns, Type RowType, Type? DerivedType)
{
    public int LineNumber => Index + 1;
}
