/*
 * Turns a Lua table into protobuf bytes, guided by a ProtoMessage. Encode starts WriteMessage,
 * which fetches each field from the table and hands it through WriteField to WriteValue; a nested
 * message leads back to WriteMessage. All output goes through Take into one growing buffer whose
 * used part ends at length, so an encoder serves one call at a time. Values are addressed by their
 * index on the Lua stack, so a method that returns must leave the stack as it found it.
 */
using System.Buffers.Binary;
using Scripting.Conversion;
using Scripting.Native;
using Kind = Google.Protobuf.Reflection.FieldDescriptorProto.Type;

namespace Scripting.Proto;

/// <summary>Writes a table as a message: every field that is not nil, by ascending number.</summary>
internal sealed class ProtoEncoder
{
    /// <summary>
    /// The outermost message is level 1, so the 101st throws. Without a limit, a table that
    /// contains itself could recurse without end. A map entry itself adds no level, as WriteMap
    /// bypasses WriteMessage.
    /// </summary>
    private const int MostLevels = 100;

    private byte[] buffer = new byte[1024];
    private int length, level;

    /// <summary>
    /// The span looks into the shared buffer, so use it up before the next Encode overwrites it.
    /// Resetting both counters here also clears what a call that threw has left.
    /// </summary>
    public ReadOnlySpan<byte> Encode(LuaRuntime lua, nint state, int table, ProtoMessage message)
    {
        length = level = 0;
        WriteMessage(lua, state, table, message);
        return buffer.AsSpan(0, length);
    }

    private void WriteMessage(LuaRuntime lua, nint state, int table, ProtoMessage message)
    {
        if (++level > MostLevels) throw new ArgumentException($"{message.Name}: more than {MostLevels} levels");
        // A value, or a map's key and value, stays on the stack while the message inside it is
        // written, so room is asked for at every level.
        lua.Reserve(8);
        int top = Lua.Top(state), present = 0;
        foreach (var field in message.Fields)
        {
            Lua.Push(state, field.Name);
            if (Lua.Get(state, table) != LuaType.Nil)
            {
                present++;
                WriteField(lua, state, top + 1, field);
            }
            else if (field.IsRequired) throw new ArgumentException($"{field.FullName}: a required field is missing");
            Lua.SetTop(state, top);
        }
        CheckKeys(lua, state, table, message, present);
        level--;
    }

    private void WriteField(LuaRuntime lua, nint state, int value, ProtoField field)
    {
        if (!field.IsRepeated)
        {
            WriteTag(field.Number, field.WireType);
            WriteValue(lua, state, value, field);
            return;
        }
        if (Lua.Type(state, value) != LuaType.Table) throw Wrong(lua, state, value, field, "a table");
        if (field.IsMap) WriteMap(lua, state, value, field);
        else WriteList(lua, state, value, field);
    }

    /// <summary>
    /// An empty list writes nothing, not even a tag. Packed, the list 1, 2, 3 in field 4 becomes
    /// hex 22 03 01 02 03: one tag, then the values, before which InsertLength puts their size.
    /// Otherwise each element gets its own tag.
    /// </summary>
    private void WriteList(LuaRuntime lua, nint state, int list, ProtoField field)
    {
        var count = (int)Lua.Length(state, list);
        if (count == 0) return;
        var isPacked = field.IsPacked && field.CanPack;
        if (isPacked) WriteTag(field.Number, WireType.Bytes);
        var start = length;
        for (var i = 1; i <= count; i++)
        {
            if (!isPacked) WriteTag(field.Number, field.WireType);
            Lua.Get(state, list, i);
            WriteValue(lua, state, Lua.Top(state), field);
            Lua.Pop(state);
        }
        if (isPacked) InsertLength(start);
    }

    /// <summary>
    /// Each pair is written like a nested message. Fields is sorted by number, so the key comes
    /// first. Pairs follow the order of Next, which Lua leaves open, so equal maps can give
    /// different bytes.
    /// </summary>
    private void WriteMap(LuaRuntime lua, nint state, int map, ProtoField field)
    {
        var (key, value) = (field.Message!.Fields[0], field.Message.Fields[1]);
        var top = Lua.Top(state);
        Lua.PushNil(state);
        while (Lua.Next(state, map) != 0)
        {
            WriteTag(field.Number, WireType.Bytes);
            var start = length;
            WriteField(lua, state, top + 1, key);
            WriteField(lua, state, top + 2, value);
            InsertLength(start);
            // Next goes on from the key on top, so only the value is dropped.
            Lua.SetTop(state, top + 1);
        }
    }

    private void WriteValue(LuaRuntime lua, nint state, int value, ProtoField field)
    {
        switch (field.Kind)
        {
            case Kind.TypeDouble: Write(BitConverter.DoubleToInt64Bits(Read<double>(lua, state, value, field)), 8); break;
            case Kind.TypeFloat: Write(BitConverter.SingleToInt32Bits(Read<float>(lua, state, value, field)), 4); break;
            case Kind.TypeFixed64: Write((long)Read<ulong>(lua, state, value, field), 8); break;
            case Kind.TypeSfixed64: Write(Read<long>(lua, state, value, field), 8); break;
            case Kind.TypeFixed32: Write(Read<uint>(lua, state, value, field), 4); break;
            case Kind.TypeSfixed32: Write(Read<int>(lua, state, value, field), 4); break;
            case Kind.TypeInt64: WriteVarint((ulong)Read<long>(lua, state, value, field)); break;
            case Kind.TypeUint64: WriteVarint(Read<ulong>(lua, state, value, field)); break;
            // The cast extends the sign to 64 bits, so -1 takes ten bytes.
            case Kind.TypeInt32: WriteVarint((ulong)Read<int>(lua, state, value, field)); break;
            case Kind.TypeUint32: WriteVarint(Read<uint>(lua, state, value, field)); break;
            // Zigzag keeps small negative numbers short: -3 gives -6 ^ -1 = 5. The cast to uint
            // stops the sign from spreading into the upper 32 bits.
            case Kind.TypeSint32: var small = Read<int>(lua, state, value, field); WriteVarint((uint)(small << 1 ^ small >> 31)); break;
            case Kind.TypeSint64: var large = Read<long>(lua, state, value, field); WriteVarint((ulong)(large << 1 ^ large >> 63)); break;
            case Kind.TypeBool: WriteVarint(Read<bool>(lua, state, value, field) ? 1u : 0); break;
            case Kind.TypeEnum: WriteVarint((ulong)ReadEnum(lua, state, value, field)); break;
            case Kind.TypeString or Kind.TypeBytes: WriteText(lua, state, value, field); break;
            default: WriteNested(lua, state, value, field); break;
        }
    }

    /// <summary>
    /// The opening tag is already written by the caller. A group is closed by an end tag, while a
    /// message gets its length in front.
    /// </summary>
    private void WriteNested(LuaRuntime lua, nint state, int value, ProtoField field)
    {
        if (Lua.Type(state, value) != LuaType.Table) throw Wrong(lua, state, value, field, "a table");
        var start = length;
        WriteMessage(lua, state, value, field.Message!);
        if (field.WireType == WireType.GroupStart) WriteTag(field.Number, WireType.GroupEnd);
        else InsertLength(start);
    }

    private void WriteText(LuaRuntime lua, nint state, int value, ProtoField field)
    {
        var type = Lua.Type(state, value);
        if (type != LuaType.Text && (type != LuaType.Number || field.Kind == Kind.TypeBytes)) throw Wrong(lua, state, value, field, "text");
        var text = type == LuaType.Text ? Lua.Bytes(state, value) : System.Text.Encoding.UTF8.GetBytes(Lua.NumberText(state, value));
        WriteVarint((ulong)text.Length);
        text.CopyTo(Take(text.Length));
    }

    /// <summary>
    /// A name must be declared in the enum, but a number only has to be readable as an int.
    /// </summary>
    private static long ReadEnum(LuaRuntime lua, nint state, int value, ProtoField field)
    {
        if (Lua.Type(state, value) != LuaType.Text) return Read<int>(lua, state, value, field);
        var name = Lua.Text(state, value);
        return field.Enum!.Numbers.TryGetValue(name, out var number) ? number : throw new ArgumentException($"{field.FullName}: there is no '{name}'");
    }

    private static T Read<T>(LuaRuntime lua, nint state, int value, ProtoField field) =>
        Converter<T>.Instance.TryRead(lua, state, value, out var read) ? read : throw Wrong(lua, state, value, field, Converter<T>.Instance.Name);

    private static ArgumentException Wrong(LuaRuntime lua, nint state, int value, ProtoField field, string needed) =>
        new($"{field.FullName} must be {needed}, got {lua.KindAt(state, value)}");

    // A key that is no field was meant to be one.
    private static void CheckKeys(LuaRuntime lua, nint state, int table, ProtoMessage message, int present)
    {
        int top = Lua.Top(state), count = 0;
        Lua.PushNil(state);
        for (; Lua.Next(state, table) != 0; Lua.SetTop(state, top + 1)) count++;
        // Equal counts are taken to mean that the keys are all fields, so names are compared only
        // on a mismatch. For the keys id and nmae with only id a field, present is 1 and count 2,
        // and the second pass reports nmae.
        if (count == present) return;
        Lua.PushNil(state);
        for (; Lua.Next(state, table) != 0; Lua.SetTop(state, top + 1))
        {
            var key = Lua.Type(state, top + 1) == LuaType.Text ? Lua.Text(state, top + 1) : lua.KindAt(state, top + 1);
            if (message.Fields.All(f => f.Name != key)) throw new ArgumentException($"{message.Name} has no field '{key}'");
        }
    }

    private void WriteTag(int number, WireType type) => WriteVarint((uint)number << 3 | (uint)type);

    /// <summary>
    /// Ten bytes are the most that 64 bits need at seven per byte; the unused ones are given back.
    /// </summary>
    private void WriteVarint(ulong value)
    {
        var space = Take(10);
        var size = PutVarint(space, value);
        length -= 10 - size;
    }

    private void Write(long value, int size)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
        bytes[..size].CopyTo(Take(size));
    }

    // The length of a part is known once the part is written: it moves up to make room.
    private void InsertLength(int start)
    {
        var size = length - start;
        Span<byte> prefix = stackalloc byte[10];
        var prefixSize = PutVarint(prefix, (ulong)size);
        // Take comes first because it may replace the buffer, and spans made earlier would still
        // point at the old array. CopyTo copes with the overlap.
        Take(prefixSize);
        buffer.AsSpan(start, size).CopyTo(buffer.AsSpan(start + prefixSize));
        prefix[..prefixSize].CopyTo(buffer.AsSpan(start));
    }

    /// <summary>
    /// Seven bits per byte, lowest first, with 128 marking that more follow: 300 gives 172, then 2.
    /// Zero still takes one byte.
    /// </summary>
    private static int PutVarint(Span<byte> space, ulong value)
    {
        var size = 0;
        for (; value > 127; value >>= 7) space[size++] = (byte)(value | 128);
        space[size++] = (byte)value;
        return size;
    }

    /// <summary>
    /// The span is good only until the next Take, which may move the content to a new array.
    /// </summary>
    private Span<byte> Take(int size)
    {
        if (length + size > buffer.Length) Array.Resize(ref buffer, Math.Max(buffer.Length * 2, length + size));
        length += size;
        return buffer.AsSpan(length - size, size);
    }
}
