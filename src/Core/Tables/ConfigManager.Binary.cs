namespace TamselCore;

/// <summary>
/// Binary tables: row count, column count, column names, then every row as its length, its id and that many bytes with
/// one value for each column.
/// </summary>
public partial class ConfigManager
{
    /// <summary>The longest column name.</summary>
    public const int maxDataLength = ByteBuffer.maxDataLength;

    public void ImportBinaryInfo<T>(byte[] bytes, ConfigDataCallBack? callback = null) where T : Config =>
        Reporting(typeof(T), () => ImportBinaryInfo(typeof(T), bytes, null, callback));

    public void ImportBinaryInfo<TBase, TDerived>(byte[] bytes, ConfigDataCallBack? callback = null)
        where TBase : Config where TDerived : TBase =>
        Reporting(typeof(TDerived), () => ImportBinaryInfo(typeof(TBase), bytes, typeof(TDerived), callback));

    /// <summary>A fault in the bytes is logged; nothing of the table is filed then.</summary>
    public void ImportBinaryInfo(Type type, byte[] bytes, Type? derivedType = null, ConfigDataCallBack? callback = null)
    {
        lock (gate)
        {
            var table = TableOf(type);
            if (table.TextRows != null && derivedType == null) return;
            try
            {
                var buffer = new ByteBuffer(bytes);
                var rowCount = buffer.ReadInt();
                var columns = ReadColumnNames(buffer, buffer.ReadInt());
                columnNames[derivedType ?? type] = columns;
                var rows = ReadBinaryRows(buffer, rowCount, columns);
                var target = table.TextRows != null && derivedType != null ? TableOf(derivedType) : table;
                target.BinaryRows = target.BinaryRows == null ? rows : throw new InvalidDataException("already imported");
            }
            catch (Exception exception)
            {
                Log.Error("导入字节配置表出错", "类型", type.Name, exception.Message);
            }
        }
    }

    /// <summary>The type's table in its binary form, from whatever form it was imported in.</summary>
    public byte[]? ExportBinaryInfo(Type type)
    {
        if (GetConfigDic(type) is not { } rows) return null;
        var columns = Array.FindAll(RowField.Of(type), field => field.IsReadOnly && field.ClassName != null);
        var table = new ByteBuffer();
        table.WriteInt(rows.Length);
        table.WriteInt(columns.Length);
        Array.ForEach(columns, column => table.WriteUtf(column.Name));
        foreach (var row in rows)
        {
            var data = new ByteBuffer();
            foreach (var column in columns)
            {
                var value = column.Get(row ?? throw new InvalidDataException($"{type.Name} has a row that does not build"));
                ConfigUtils.WriteSimpleBuffer(column.DeclaredType, value, data, "");
            }
            table.WriteInt(data.Top);
            table.WriteLong(row!.id);
            table.WriteBytes(data, 0, data.Top);
        }
        return table.ToArray();
    }

    private static string[] ReadColumnNames(ByteBuffer buffer, int count)
    {
        var names = new List<string>();
        for (var i = 0; i < count; i++) names.Add(ReadColumnName(buffer));
        return [.. names];
    }

    private static string ReadColumnName(ByteBuffer buffer)
    {
        var first = buffer.Length() > 0 ? buffer.Read(buffer.Position) : 0;
        if (first < 0x20)
        {
            throw new InvalidDataException($"{typeof(ConfigManager).FullName} readLength, invalid number:{first}");
        }
        var length = buffer.ReadLength() - 1;
        if (length > maxDataLength)
        {
            throw new InvalidDataException($"{typeof(ConfigManager).FullName} readUTF, data overflow:{length}");
        }
        return buffer.ReadUTFBytes(length) ?? "";
    }

    private static Dictionary<long, BinaryLineInfo> ReadBinaryRows(ByteBuffer buffer, int count, string[] columns)
    {
        var rows = new Dictionary<long, BinaryLineInfo>();
        for (var i = 0; i < count; i++)
        {
            var length = buffer.ReadInt();
            var id = buffer.ReadLong();
            if (length < 0 || length > buffer.Length())
            {
                throw new InvalidDataException($"row {id} has {length} bytes");
            }
            var data = new byte[length];
            buffer.Read(data, 0, length);
            rows.Add(id, new BinaryLineInfo(new ByteBuffer(data), columns));
        }
        return rows;
    }

    /// <summary>False when there is no binary row with that id.</summary>
    private static bool BinaryInfoChangeToDic(ConfigTable table, Type type, long id, VaryingExtension variant)
    {
        if (table.BinaryRows == null || !table.BinaryRows.TryGetValue(id, out var line)) return false;
        if (Activator.CreateInstance(type) is not Config row)
        {
            Log.Error("解析byte配置类型: ", type.Name, " ID: ", id.ToString(), " 发生错误.");
            return true;
        }
        if (row is IVaryingExtensionRef varying) varying.VaryingExtension = variant;
        // A buffer of its own: building a row may read another variant of the same one.
        var data = new ByteBuffer(line.LineData.GetArray());
        foreach (var name in line.Columns)
        {
            var field = RowField.Of(type, name) ?? throw new InvalidDataException($"{type.Name} has no column {name}");
            field.Set(row, ConfigUtils.ReadSimpleBuffer(row, field.DeclaredType, data, field.IsAsset, variant));
        }
        table.Add(id, variant, row);
        return true;
    }
}
