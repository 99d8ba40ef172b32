using System.Globalization;
using System.Text;

namespace TamselCore;

/// <summary>
/// Text tables: lines end with CR LF, cells with TAB; line 1 holds the column types, line 2 comments, line 3 the column
/// names, every further line a row with its id first. Line numbers in messages count non-empty lines.
/// </summary>
public partial class ConfigManager
{
    private const string LineEnd = "\r\n";
    private const char CellEnd = '\t';
    private const int HeaderLines = 3;

    public void ImportStrInfo<T>(string text, ConfigDataCallBack? callback = null) where T : Config =>
        Reporting(typeof(T), () => ImportStrInfo(typeof(T), text, null, callback));

    public void ImportStrInfo<TBase, TDerived>(string text, ConfigDataCallBack? callback = null)
        where TBase : Config where TDerived : TBase =>
        Reporting(typeof(TDerived), () => ImportStrInfo(typeof(TBase), text, typeof(TDerived), callback));

    /// <summary>Files a table under the type. A derived type is what its rows are built as. A second plain import changes nothing.</summary>
    public void ImportStrInfo(Type type, string text, Type? derivedType = null, ConfigDataCallBack? callback = null)
    {
        if (!IsConfigClass(type))
        {
            Debug("导入的配置类型不符合要求，type name = ", type.Name);
            return;
        }
        lock (gate)
        {
            var table = TableOf(type);
            if (table.TextRows != null && derivedType == null) return;
            var lines = Lines(text);
            if (ReadColumns(derivedType ?? type, lines) is { } columns)
            {
                var rows = table.TextRows ?? [];
                ReadRows(type, derivedType, lines, columns, rows, callback);
                table.TextRows = rows; // a callback that fails leaves the table to the next import
            }
        }
    }

    public void RefreshStrInfo<T>(string text) where T : Config => RefreshStrInfo(typeof(T), text);

    public void RefreshStrInfo<TBase, TDerived>(string text) where TBase : Config where TDerived : TBase =>
        RefreshStrInfo(typeof(TBase), typeof(TDerived), text);

    public void RefreshStrInfo(Type type, string text) => Refresh(type, null, text);

    /// <summary>
    /// Replaces a table while the program runs. Rows that are already built stay the same objects and take the new values.
    /// A table with a wrong header changes nothing.
    /// </summary>
    public void RefreshStrInfo(Type baseType, Type derivedType, string text) => Refresh(baseType, derivedType, text);

    /// <summary>The rows built so far as a text table.</summary>
    public string? ExportStrInfo<T>()
    {
        var type = typeof(T);
        lock (gate)
        {
            if (!IsConfigClass(type))
            {
                Debug($"导出类型{type.Name}错误！该类型未继承Config或不是Config");
                return null;
            }
            if (!tables.TryGetValue(type, out var table))
            {
                Debug($"导出类型{type.Name}不存在！该类型未在数据字典中");
                return null;
            }
            var columns = Array.FindAll(RowField.Of(type), field => field.IsReadOnly);
            var text = new StringBuilder();
            AppendLine(text, columns.Select(column => column.ClassName));
            AppendLine(text, columns.Select((column, i) => column.Comment ?? $"注释{i + 1}"));
            AppendLine(text, columns.Select(column => column.Name));
            foreach (var row in table.Built.Values.Select(variants => variants.Default).OfType<Config>())
            {
                AppendLine(text, columns.Select(column => ConfigFieldValueChangeToStr(column.Get(row))));
            }
            return text.ToString();
        }
    }

    /// <summary>Whether every column names a read-only field of the row type, with the field's own type.</summary>
    public bool CheckConfig(Type rowType, string[] columnNames, string[] typeNames)
    {
        var name = rowType.Name;
        var isRight = true;
        for (var i = 0; i < columnNames.Length; i++)
        {
            if (RowField.Of(rowType, columnNames[i]) == null)
            {
                Debug($"配置表{name}导入字段名(FieldName)错误（第3行，第{i + 1}列） ： 字段名\"{columnNames[i]}\"在类\"{name}\"中不存在，导入失败！");
                isRight = false;
            }
        }
        if (!isRight) return false;
        for (var i = 0; i < typeNames.Length; i++)
        {
            isRight &= CheckColumn(name, i, RowField.Of(rowType, columnNames[i])!, typeNames[i]);
        }
        return isRight;
    }

    private static void Reporting(Type type, Action import)
    {
        try
        {
            import();
        }
        catch (Exception)
        {
            Debug("导入配置表出错:类型:", type.FullName);
            throw;
        }
    }

    private static string[] Lines(string text) => text.Split(LineEnd, StringSplitOptions.RemoveEmptyEntries);

    private static void AppendLine(StringBuilder text, IEnumerable<string?> cells) =>
        text.AppendJoin(CellEnd, cells).Append(LineEnd);

    private bool CheckColumn(string rowName, int position, RowField field, string typeName)
    {
        var isRight = true;
        if (!DebugMode && !field.IsReadOnly)
        {
            Debug($"配置表{rowName}写入权限错误（第1行，第{position + 1}列） ： 字段名\"{field.Name}\"该字段不是readonly，导入失败！");
            isRight = false;
        }
        if (typeName != field.ClassName)
        {
            Debug($"配置表{rowName}导入字段类型(FieldType)错误（第1行，第{position + 1}列） ： 类型\"{typeName}\"与类型\"{field.ClassName}\"不匹配，导入失败！");
            isRight = false;
        }
        return isRight;
    }

    /// <summary>Null when the header does not fit the row type.</summary>
    private RowField[]? ReadColumns(Type rowType, string[] lines)
    {
        if (lines.Length < HeaderLines)
        {
            throw new InvalidDataException($"{rowType.Name}: a text table begins with {HeaderLines} header lines");
        }
        var typeNames = lines[0].Split(CellEnd);
        var names = Array.ConvertAll(lines[2].Split(CellEnd), name => name.Split(':')[0]);
        if (typeNames.Length > names.Length)
        {
            throw new InvalidDataException($"{rowType.Name}: {typeNames.Length} column types for {names.Length} column names");
        }
        if (!CheckConfig(rowType, names, typeNames)) return null;
        columnNames[rowType] = names;
        return Array.ConvertAll(names, name => RowField.Of(rowType, name)!);
    }

    private static void ReadRows(Type type, Type? derivedType, string[] lines, RowField[] columns,
        Dictionary<long, FileLineInfo> rows, ConfigDataCallBack? callback)
    {
        var isAddition = derivedType != null && rows.Count > 0;
        for (var i = HeaderLines; i < lines.Length; i++)
        {
            var line = lines[i];
            var idEnd = line.IndexOf(CellEnd);
            var idText = idEnd < 0 ? line : line[..idEnd];
            if (idText == "") continue;
            var place = $"导入配置数据id错误（第{i + 1}行 , 第1列） ： 数据id";
            if (!long.TryParse(idText, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
            {
                Debug("配置表", type.Name, place, "号（", idText, "）的格式不符合要求，导入此配置数据失败!");
                continue;
            }
            var cells = line.Split(CellEnd);
            for (var j = 0; callback != null && j < Math.Min(cells.Length, columns.Length); j++)
            {
                callback(id, columns[j].Name, ref cells[j]);
            }
            if (!rows.TryAdd(id, new FileLineInfo(i, cells, columns, derivedType ?? type, derivedType)))
            {
                var imported = isAddition ? $"已导入的配置类型：{rows[id].RowType.Name}" : "";
                Debug("配置表", (isAddition ? derivedType! : type).Name, place, "（", idText, "）已导入，导入此配置数据失败!", imported);
            }
        }
    }

    private void Refresh(Type type, Type? derivedType, string text)
    {
        lock (gate)
        {
            var lines = Lines(text);
            if (ReadColumns(derivedType ?? type, lines) is not { } columns) return;
            var table = TableOf(type);
            var old = table.TextRows ?? [];
            table.TextRows = old.Where(row => derivedType != null && row.Value.DerivedType != derivedType).ToDictionary();
            ReadRows(type, derivedType, lines, columns, table.TextRows, null);
            foreach (var (id, variants) in table.Built.ToArray())
            {
                if (derivedType == null || (old.TryGetValue(id, out var row) && row.DerivedType == derivedType))
                {
                    RefreshBuilt(type, id, variants, table.TextRows.GetValueOrDefault(id));
                }
            }
        }
    }

    private void RefreshBuilt(Type type, long id, RowVariants variants, FileLineInfo? line)
    {
        foreach (var (variant, row) in variants.All.ToArray())
        {
            var fresh = line == null ? null : StrInfoChangeToData(line, variant);
            if (fresh == null || fresh.GetType() != row.GetType())
            {
                Debug(type.Name, " id: ", id.ToString(), " keeps its values: the new table has no such row");
                continue;
            }
            foreach (var field in RowField.Of(row.GetType())) field.Set(row, field.Get(fresh));
        }
    }

    private void StrInfoChangeToDic(ConfigTable table, long id, VaryingExtension variant)
    {
        if (table.TextRows != null && table.TextRows.TryGetValue(id, out var line)
            && StrInfoChangeToData(line, variant) is { } row)
        {
            table.Add(row.id, variant, row);
        }
    }

    /// <summary>Null when a cell does not read; every such cell is logged.</summary>
    private Config? StrInfoChangeToData(FileLineInfo line, VaryingExtension variant)
    {
        if (Activator.CreateInstance(line.RowType) is not Config row) return null;
        if (row is IVaryingExtensionRef varying) varying.VaryingExtension = variant;
        var cells = line.LineData;
        if (!_parseIdField(row, line)) return null;
        if (cells.Length > line.Columns.Length)
        {
            throw new InvalidDataException($"line {line.LineNumber} has {cells.Length} cells for {line.Columns.Length} columns");
        }
        var isWhole = true;
        for (var i = 1; i < cells.Length; i++)
        {
            if (!FillField(row, line.Columns[i], cells[i], variant))
            {
                Debug($"配置表{line.RowType.Name}解析配置数据错误（第{line.LineNumber}行 , 第{i + 1}列） ： （字段名：{line.Columns[i].Name}）的数据\"{cells[i]}\"的解析失败，导入id为{cells[0]}的配置数据失败!");
                isWhole = false;
            }
        }
        return isWhole ? row : null;
    }

    private bool _parseIdField(Config row, FileLineInfo line)
    {
        var text = line.LineData[0];
        if (text == "")
        {
            Debug($"配置表{line.RowType.Name}导入数据错误（第{line.LineNumber}行 , 第1列） ： 数据的ID不能为空，导入数据失败!");
            return false;
        }
        if (_parseBase(row, text, typeof(long), VaryingExtension.DefaultEx) is not long id)
        {
            Debug($"配置表{line.RowType.Name}导入配置数据id错误（第{line.LineNumber}行 , 第1列） ： 数据id号（{text}）的格式不符合要求，导入配置数据失败!");
            return false;
        }
        RowField.Of(typeof(Config), nameof(Config.id))!.Set(row, id);
        return true;
    }

    private bool FillField(Config row, RowField field, string cell, VaryingExtension variant)
    {
        if (cell == "" && (IsConfigClass(field.DeclaredType) || field.Get(row) != null)) return true;
        if (field.IsAsset && cell != "") row.Assets.UnionWith(AssetNames(cell, field.DeclaredType));
        var value = ParseConfigField(row, cell, field.DeclaredType, variant);
        if (value != null) field.Set(row, value);
        return value != null;
    }
}
