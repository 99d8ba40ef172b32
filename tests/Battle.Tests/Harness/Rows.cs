using System.Reflection;

namespace Battle.Tests.Harness;

/// <summary>Table rows made in code. Their columns are read-only, as the table store fills them.</summary>
public static class Rows
{
    /// <param name="id">The id of the row.</param>
    /// <param name="columns">Anonymous objects: one property for each column, the last word counts.</param>
    public static T Of<T>(long id, params object?[] columns) where T : Config, new()
    {
        var row = new T();
        Set(row, nameof(Config.id), id);
        foreach (var part in columns)
        {
            foreach (var column in part?.GetType().GetProperties() ?? []) Set(row, column.Name, column.GetValue(part));
        }
        return row;
    }

    private static void Set(object row, string column, object? value)
    {
        var field = row.GetType().GetField(column, BindingFlags.Public | BindingFlags.Instance) ?? throw new MissingFieldException(row.GetType().Name, column);
        field.SetValue(row, value);
    }
}
