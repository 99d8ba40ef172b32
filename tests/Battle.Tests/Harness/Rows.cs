using System.Reflection;

namespace Battle.Tests.Harness;

/// <summary>Table rows made in code. Their columns are read-only, as the table store fills them.</summary>
public static class Rows
{
    /// <param name="id">The id of the row.</param>
    /// <param name="columns">An anonymous object: one property for each column.</param>
    public static T Of<T>(long id, object? columns = null) where T : Config, new()
    {
        var row = new T();
        Set(row, nameof(Config.id), id);
        foreach (var column in columns?.GetType().GetProperties() ?? [])
            Set(row, column.Name, column.GetValue(columns));
        return row;
    }

    private static void Set(object row, string column, object? value)
    {
        var field = row.GetType().GetField(column, BindingFlags.Public | BindingFlags.Instance) ?? throw new MissingFieldException(row.GetType().Name, column);
        field.SetValue(row, value);
    }
}
