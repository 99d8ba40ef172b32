using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game.App.Buffers;

public sealed partial class FBytes
{
    private const BindingFlags DecodeWithEncodeBindingFlags = BindingFlags.Public | BindingFlags.Instance;
    private const int MostIndexedFields = byte.MaxValue;

    /// <summary>Writes the object behind the name of its type.</summary>
    public static FBytes EncodeObject(object obj, FBytes? bytes = null)
    {
        bytes ??= new(SmallestCapacity);
        bytes.Write(obj.GetType().FullName);
        return Encode(obj, bytes);
    }

    public static FBytes Encode(object obj, FBytes? bytes = null)
    {
        bytes ??= new(SmallestCapacity);
        bytes.WriteValue(obj, obj.GetType());
        return bytes;
    }

    public static object? DecodeObject(FBytes bytes) => bytes.ReadValue(bytes.ReadType(typeof(object)));

    public static object? Decode(FBytes bytes, Type type) => bytes.ReadValue(type);

    public static T Decode<T>(FBytes bytes) => (T)bytes.ReadValue(typeof(T))!;

    /// <summary>Fills fields of an existing object: before each value stands its field's index, ascending.</summary>
    public static void Decode(object obj, FBytes bytes)
    {
        var fields = obj.GetType().GetFields(DecodeWithEncodeBindingFlags | BindingFlags.Static);
        int? pending = null;
        for (var i = 0; i < Math.Min(fields.Length, MostIndexedFields); i++)
        {
            pending ??= bytes.ReadByte();
            if (pending == i) fields[i].SetValue(obj, bytes.ReadValue(fields[i].FieldType));
            if (pending == i || pending == byte.MaxValue) pending = null;
        }
    }

    private void WriteValue(object? value, Type type)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) Write((string?)value);
        else if (value is null) throw new ArgumentNullException(nameof(value), $"FBytes: there is no {type}");
        else if (IsInteger(type)) WriteInteger(Type.GetTypeCode(type) == TypeCode.UInt64 ? unchecked((long)Convert.ToUInt64(value)) : Convert.ToInt64(value));
        else if (type == typeof(bool)) Write((bool)value);
        else if (type == typeof(float)) Write((float)value);
        else if (type == typeof(double)) Write((double)value);
        else if (IsOpen(type))
        {
            Write(value.GetType().FullName);
            if (value.GetType() == typeof(object)) WriteInteger(0);
            else WriteValue(value, value.GetType());
        }
        else if (type == typeof(FBytes)) Write(((FBytes)value).GetRealSizeBytes());
        else if (type.IsArray) WriteArray((Array)value, type.GetElementType()!);
        else if (IsDictionary(type)) WriteDictionary((IDictionary)value, type.GetGenericArguments());
        else if (IsList(type)) WriteList((IList)value, type.GetGenericArguments()[0]);
        else WriteRecord(value, type);
    }

    private void WriteArray(Array array, Type element)
    {
        // to the runtime sbyte[] and small enumerations are byte[] too
        if (element == typeof(byte) && array is byte[] bytes) Write(bytes);
        else if (array.Rank == 1) WriteList(array, element);
        else if (array.Rank == 2)
        {
            WriteInteger(array.GetLength(0));
            WriteInteger(array.GetLength(1));
            foreach (var item in array) WriteValue(item, element);
        }
    }

    private void WriteDictionary(IDictionary dictionary, Type[] types)
    {
        WriteInteger(dictionary.Count);
        foreach (DictionaryEntry entry in dictionary)
        {
            WriteValue(entry.Key, types[0]);
            WriteValue(entry.Value, types[1]);
        }
    }

    private void WriteList(IList list, Type element)
    {
        WriteInteger(list.Count);
        foreach (var item in list) WriteValue(item, element);
    }

    /// <summary>Name, type where it is a class, and value of each field that is not null, always with the default settings.</summary>
    private void WriteRecord(object record, Type type)
    {
        var fields = FieldsOf(type);
        var entries = new FBytes(16 * fields.Count);
        var count = 0;
        foreach (var field in fields)
        {
            if (field.GetValue(record) is not { } value) continue;
            entries.Write(field.Name);
            if (IsNamed(field.FieldType)) entries.Write(field.FieldType.FullName);
            entries.WriteValue(value, field.FieldType);
            count++;
        }
        WriteInteger(count);
        Contact(entries);
    }

    private object? ReadValue(Type type)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return ReadString();
        if (type.IsEnum) return Enum.ToObject(type, ReadInteger());
        if (IsInteger(type)) return Narrow(ReadInteger(), type);
        if (type == typeof(bool)) return ReadBool();
        if (type == typeof(float)) return ReadFloat();
        if (type == typeof(double)) return ReadDouble();
        if (IsOpen(type)) return ReadOpen(type);
        if (type == typeof(FBytes)) return new FBytes(ReadBytes(), isUseSelf: true);
        if (type.IsArray) return ReadArray(type, type.GetElementType()!);
        if (IsDictionary(type)) return ReadDictionary(type, type.GetGenericArguments());
        if (IsList(type)) return ReadList((IList)Activator.CreateInstance(type)!, type.GetGenericArguments()[0]);
        return ReadRecord(type);
    }

    private object? ReadOpen(Type declared)
    {
        var type = ReadType(declared);
        return type == typeof(object) ? ReadRecord(type) : ReadValue(type);
    }

    private Array? ReadArray(Type type, Type element)
    {
        if (element == typeof(byte) && type.GetArrayRank() == 1) return ReadBytes();
        if (type.GetArrayRank() > 2) return null;
        return type.GetArrayRank() == 2 ? ReadTable(element) : ReadLine(element);
    }

    private Array ReadLine(Type element)
    {
        var line = Array.CreateInstance(element, Checked(ReadInteger()));
        for (var i = 0; i < line.Length; i++) line.SetValue(ReadValue(element), i);
        return line;
    }

    private Array ReadTable(Type element)
    {
        var (rows, columns) = (ReadInteger(), ReadInteger());
        Checked(Math.Min(rows, columns) < 0 ? -1 : checked(rows * columns));
        var table = Array.CreateInstance(element, checked((int)rows), checked((int)columns));
        for (var i = 0; i < rows; i++)
            for (var j = 0; j < columns; j++) table.SetValue(ReadValue(element), i, j);
        return table;
    }

    private object ReadDictionary(Type type, Type[] types)
    {
        var dictionary = (IDictionary)Activator.CreateInstance(type)!;
        for (var left = Checked(ReadInteger()); left > 0; left--) dictionary.Add(ReadValue(types[0])!, ReadValue(types[1]));
        return dictionary;
    }

    private object ReadList(IList list, Type element)
    {
        for (var left = Checked(ReadInteger()); left > 0; left--) list.Add(ReadValue(element));
        return list;
    }

    private object ReadRecord(Type type)
    {
        var record = Activator.CreateInstance(type)!;
        var count = Checked(ReadInteger());
        var settings = (FloatPrecision, ArrayHeadByteLength, StrHeadByteLength);
        (FloatPrecision, ArrayHeadByteLength, StrHeadByteLength) = (10000, 2, 4);
        try
        {
            for (; count > 0; count--) ReadField(record, type);
        }
        finally
        {
            (FloatPrecision, ArrayHeadByteLength, StrHeadByteLength) = settings;
        }
        return record;
    }

    private void ReadField(object record, Type type)
    {
        var name = ReadString()!;
        var field = type.GetField(name, DecodeWithEncodeBindingFlags) ?? throw new InvalidDataException("FBytes.DecodeRead not found field " + name);
        field.SetValue(record, ReadValue(IsNamed(field.FieldType) ? ReadType(field.FieldType) : field.FieldType));
    }

    private static List<FieldInfo> FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var level = type; level is not null; level = level.BaseType)
            fields.AddRange(level.GetFields(DecodeWithEncodeBindingFlags | BindingFlags.DeclaredOnly).OrderBy(static field => field.MetadataToken));
        return fields;
    }

    private static object Narrow(long value, Type type) => unchecked(Type.GetTypeCode(type) switch
    {
        TypeCode.SByte => (object)(sbyte)value,
        TypeCode.Byte => (byte)value,
        TypeCode.Char => (char)value,
        TypeCode.Int16 => (short)value,
        TypeCode.UInt16 => (ushort)value,
        TypeCode.Int32 => (int)value,
        TypeCode.UInt32 => (uint)value,
        TypeCode.UInt64 => (ulong)value,
        _ => value,
    });

    private static bool IsInteger(Type type) => Type.GetTypeCode(type) is TypeCode.Char or (>= TypeCode.SByte and <= TypeCode.UInt64);

    /// <summary>The bytes must say what it really is.</summary>
    private static bool IsOpen(Type type) => type == typeof(object) || type.IsInterface || type.IsAbstract;

    private static bool IsNamed(Type type) => type.IsClass && type != typeof(string);

    private static bool IsDictionary(Type type) => type.IsGenericType && typeof(IDictionary).IsAssignableFrom(type);

    private static bool IsList(Type type) => type.IsGenericType && typeof(IList).IsAssignableFrom(type);
}
