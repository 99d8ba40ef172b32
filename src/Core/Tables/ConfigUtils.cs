namespace TamselCore;

/// <summary>The codec of the binary tables' values.</summary>
public static partial class ConfigUtils
{
    public static object? ReadSimpleBuffer(Config row, Type type, ByteBuffer buffer, bool isAsset, VaryingExtension variant)
    {
        if (type.IsArray) return SimpleCodec.ReadArray(type, buffer, itemType => ReadSimpleBuffer(row, itemType, buffer, isAsset, variant));
        if (type.IsEnum) return Enum.ToObject(type, buffer.ReadLong());
        if (ConfigManager.IsConfigClass(type)) return ReadReference(row, type, buffer, variant);
        var value = SimpleCodec.Read(type, buffer);
        if (isAsset && value is string { Length: > 0 } asset) row.Assets.Add(asset);
        return value;
    }

    /// <summary>A field name that is not empty is written before the value.</summary>
    public static void WriteSimpleBuffer(Type type, object? value, ByteBuffer buffer, string? fieldName = null)
    {
        if (!string.IsNullOrEmpty(fieldName)) buffer.WriteUtf(fieldName);
        if (type.IsArray) SimpleCodec.WriteArray(type, value, buffer, (itemType, item) => WriteSimpleBuffer(itemType, item, buffer));
        else if (type.IsEnum) buffer.WriteLong(Convert.ToInt64(value));
        else if (ConfigManager.IsConfigClass(type)) WriteReference(type, (Config?)value, buffer);
        else if (type == typeof(bool)) buffer.WriteBoolean(ConfigManager.ParseScalar($"{value}", type) is true);
        else SimpleCodec.Write(type, value, buffer);
    }

    private static void WriteReference(Type type, Config? row, ByteBuffer buffer)
    {
        buffer.WriteUtf(row == null ? null : type.FullName);
        if (row != null) buffer.WriteLong(row.id);
    }

    private static Config? ReadReference(Config row, Type type, ByteBuffer buffer, VaryingExtension variant)
    {
        var name = buffer.ReadUtf();
        if (string.IsNullOrEmpty(name)) return null;
        var id = buffer.ReadLong();
        // The name comes with the data, so it may choose among the field's own row types only.
        var rowType = name == type.FullName ? type : QVRuntime.GetType(name);
        if (rowType == null || !type.IsAssignableFrom(rowType))
        {
            Log.Error($"{row.GetType().Name} id: {row.id} refers to a row of {name}, not of {type.FullName}");
            return null;
        }
        var found = ConfigManager.Instance.GetConfigFromDic(rowType, id, variant);
        if (found != null) row.Refer(found);
        return found;
    }
}
