using System.Globalization;

namespace TamselCore;

/// <summary>Single values in binary tables.</summary>
internal static class SimpleCodec
{
    private const int MaxCount = ushort.MaxValue;

    public static object? Read(Type type, ByteBuffer buffer) => Type.GetTypeCode(type) switch
    {
        TypeCode.SByte => unchecked((sbyte)buffer.ReadByte()),
        TypeCode.Byte => (byte)buffer.ReadByte(),
        TypeCode.Boolean => buffer.ReadBoolean(),
        TypeCode.Char => buffer.ReadChar(),
        TypeCode.Int16 => buffer.ReadShort(),
        TypeCode.UInt16 => (ushort)buffer.ReadUnsignedShort(),
        TypeCode.Int32 => buffer.ReadInt(),
        TypeCode.UInt32 => unchecked((uint)buffer.ReadInt()),
        TypeCode.Single => buffer.ReadFloat(),
        TypeCode.Int64 => buffer.ReadLong(),
        TypeCode.UInt64 => unchecked((ulong)buffer.ReadLong()),
        TypeCode.Double => buffer.ReadDouble(),
        TypeCode.String => buffer.ReadUtf(),
        _ => null,
    };

    /// <summary>A missing value writes zero, a missing text none.</summary>
    public static void Write(Type type, object? value, ByteBuffer buffer)
    {
        var culture = CultureInfo.InvariantCulture;
        switch (Type.GetTypeCode(type))
        {
            case TypeCode.SByte: buffer.WriteByte(Convert.ToSByte(value, culture)); break;
            case TypeCode.Byte: buffer.WriteByte(Convert.ToByte(value, culture)); break;
            case TypeCode.Boolean: buffer.WriteBoolean(Convert.ToBoolean(value, culture)); break;
            case TypeCode.Char: buffer.WriteChar(Convert.ToChar(value ?? '\0', culture)); break;
            case TypeCode.Int16: buffer.WriteShort(Convert.ToInt16(value, culture)); break;
            case TypeCode.UInt16: buffer.WriteShort(Convert.ToUInt16(value, culture)); break;
            case TypeCode.Int32: buffer.WriteInt(Convert.ToInt32(value, culture)); break;
            case TypeCode.UInt32: buffer.WriteInt(unchecked((int)Convert.ToUInt32(value, culture))); break;
            case TypeCode.Single: buffer.WriteFloat(Convert.ToSingle(value, culture)); break;
            case TypeCode.Int64: buffer.WriteLong(Convert.ToInt64(value, culture)); break;
            case TypeCode.UInt64: buffer.WriteLong(unchecked((long)Convert.ToUInt64(value, culture))); break;
            case TypeCode.Double: buffer.WriteDouble(Convert.ToDouble(value, culture)); break;
            case TypeCode.String: buffer.WriteUtf(value == null ? null : Convert.ToString(value, culture)); break;
        }
    }

    public static Array ReadArray(Type type, ByteBuffer buffer, Func<Type, object?> readItem)
    {
        var itemType = type.GetElementType()!;
        var array = Array.CreateInstance(itemType, buffer.ReadUnsignedShort());
        for (var i = 0; i < array.Length; i++) array.SetValue(readItem(itemType), i);
        return array;
    }

    public static void WriteArray(Type type, object? value, ByteBuffer buffer, Action<Type, object?> writeItem)
    {
        var array = (Array?)value ?? Array.Empty<object>();
        if (array.Length > MaxCount)
        {
            throw new InvalidDataException($"an array of {array.Length} items");
        }
        buffer.WriteShort(array.Length);
        foreach (var item in array) writeItem(type.GetElementType()!, item);
    }
}
