/*
 * Decodes protobuf wire data into Lua tables by recursive descent. Decode makes the root table,
 * and ReadFields then reads one tag after another, handing known fields to ReadField and the rest
 * to Skip. The steps share position, which only moves forward, and end, which Enter narrows for a
 * part with a length and its caller puts back. The table being filled lies at a known stack index,
 * and ReadField leaves the stack as it found it.
 */
using System.Buffers.Binary;
using Scripting.Native;
using Kind = Google.Protobuf.Reflection.FieldDescriptorProto.Type;

namespace Scripting.Proto;

/// <summary>Reads a message into a new table on top of the stack. Unknown fields are skipped.</summary>
internal ref struct ProtoDecoder
{
    /// <summary>
    /// Bounds the recursion, so that deeply nested input ends in an exception and not a stack
    /// overflow; the root message counts as the first level.
    /// </summary>
    private const int MostLevels = 100;

    private readonly LuaRuntime lua;
    private readonly nint state;
    private readonly ReadOnlySpan<byte> bytes;
    private int position, end, level;

    private ProtoDecoder(LuaRuntime lua, nint state, ReadOnlySpan<byte> bytes)
    {
        this.lua = lua;
        this.state = state;
        this.bytes = bytes;
        end = bytes.Length;
    }

    public static void Decode(LuaRuntime lua, nint state, ReadOnlySpan<byte> bytes, ProtoMessage message)
    {
        var decoder = new ProtoDecoder(lua, state, bytes);
        decoder.NewMessage(message);
        decoder.ReadFields(message, group: 0);
    }

    private readonly void NewMessage(ProtoMessage message)
    {
        // Asked for anew with each message, as the tables of the outer ones stay on the stack
        // meanwhile.
        lua.Reserve(8);
        Lua.NewTable(state, 0, message.Fields.Length);
        (message.Defaults ??= ProtoDefaults.Make(lua, message)).PushSelf(state);
        Lua.SetMetatable(state, -2);
    }

    // Into the table on top of the stack, up to the end of its part or of its group.
    private void ReadFields(ProtoMessage message, int group)
    {
        if (++level > MostLevels) throw Damaged($"more than {MostLevels} levels");
        var table = Lua.Top(state);
        while (position < end)
        {
            // The low three bits are the wire type and the rest the field number: 18 is field 2
            // with wire type 2.
            var tag = ReadVarint();
            var number = (int)(tag >> 3);
            var wire = (WireType)(tag & 7);
            // The test for group 0 keeps a stray end tag with number 0 from ending an ordinary
            // message early.
            if (wire == WireType.GroupEnd && number == group && group != 0)
            {
                level--;
                return;
            }
            if (number == 0) throw Damaged("a field without a number");
            var field = message.Find(number);
            // ReadField refuses a wire type that doesn't fit before it reads anything, so Skip
            // still starts right after the tag.
            if (field == null || !ReadField(table, field, wire)) Skip(wire, number);
        }
        if (group != 0) throw Damaged("a group without an end");
        level--;
    }

    private bool ReadField(int table, ProtoField field, WireType wire)
    {
        var isPacked = field.IsRepeated && field.CanPack && wire == WireType.Bytes;
        if (wire != field.WireType && !isPacked) return false;
        if (field.IsMap)
        {
            GetOrAddTable(table, field);
            ReadEntry(field.Message!);
            Lua.SetTop(state, table);
            return true;
        }
        if (!field.IsRepeated)
        {
            Lua.Push(state, field.Name);
            if (field.Message != null) ReadMessage(table, field);
            else PushValue(field);
            Lua.Set(state, table);
            return true;
        }

        GetOrAddTable(table, field);
        // Goes on after what earlier occurrences left, so a list of three continues at place 4,
        // whether packed or not.
        var next = (long)Lua.Length(state, table + 1) + 1;
        if (isPacked)
        {
            var outer = Enter();
            while (position < end) Append(field, table + 1, next++);
            end = outer;
        }
        else Append(field, table + 1, next);
        Lua.SetTop(state, table);
        return true;
    }

    private void Append(ProtoField field, int list, long place)
    {
        if (field.Message == null) PushValue(field);
        else
        {
            NewMessage(field.Message);
            ReadPart(field);
        }
        Lua.Set(state, list, place);
    }

    // A message that comes in several parts is one.
    private void ReadMessage(int table, ProtoField field)
    {
        // Get uses up this copy of the name; the name itself stays below the table for the Set in
        // ReadField.
        Lua.Copy(state, -1);
        if (Lua.Get(state, table) != LuaType.Table)
        {
            Lua.Pop(state);
            NewMessage(field.Message!);
        }
        ReadPart(field);
    }

    private void ReadPart(ProtoField field)
    {
        if (field.WireType == WireType.GroupStart)
        {
            ReadFields(field.Message!, field.Number);
            return;
        }
        var outer = Enter();
        ReadFields(field.Message!, group: 0);
        end = outer;
    }

    // The map is on top of the stack; a missing key or value is its default.
    private void ReadEntry(ProtoMessage entry)
    {
        var map = Lua.Top(state);
        NewMessage(entry);
        var outer = Enter();
        ReadFields(entry, group: 0);
        end = outer;
        // Pushes the key and then the value above the entry table. This needs entry.Fields to list
        // them in that order, because Set takes the key from below the value. A later entry with
        // the same key replaces the earlier one.
        foreach (var part in entry.Fields)
        {
            Lua.Push(state, part.Name);
            if (Lua.Get(state, map + 1) != LuaType.Nil) continue;
            Lua.Pop(state);
            if (part.Message != null) NewMessage(part.Message);
            else ProtoDefaults.Push(lua, state, part);
        }
        Lua.Set(state, map);
    }

    private readonly void GetOrAddTable(int table, ProtoField field)
    {
        Lua.Push(state, field.Name);
        // The read is raw, so an absent list isn't hidden by the empty table that the metatable
        // would supply and that is stored nowhere.
        if (Lua.Get(state, table) == LuaType.Table) return;
        Lua.Pop(state);
        Lua.NewTable(state, 0, 0);
        Lua.Push(state, field.Name);
        Lua.Copy(state, -2);
        Lua.Set(state, table);
    }

    private void PushValue(ProtoField field)
    {
        switch (field.Kind)
        {
            case Kind.TypeDouble: Lua.Push(state, BitConverter.Int64BitsToDouble(BinaryPrimitives.ReadInt64LittleEndian(Take(8)))); break;
            case Kind.TypeFloat: Lua.Push(state, (double)BitConverter.Int32BitsToSingle(BinaryPrimitives.ReadInt32LittleEndian(Take(4)))); break;
            case Kind.TypeFixed64 or Kind.TypeSfixed64: Lua.Push(state, BinaryPrimitives.ReadInt64LittleEndian(Take(8))); break;
            case Kind.TypeFixed32: Lua.Push(state, (long)BinaryPrimitives.ReadUInt32LittleEndian(Take(4))); break;
            case Kind.TypeSfixed32: Lua.Push(state, (long)BinaryPrimitives.ReadInt32LittleEndian(Take(4))); break;
            // Lua integers are signed, so a uint64 of 2^64 - 1 becomes -1.
            case Kind.TypeInt64 or Kind.TypeUint64: Lua.Push(state, (long)ReadVarint()); break;
            case Kind.TypeInt32 or Kind.TypeEnum: Lua.Push(state, (long)(int)ReadVarint()); break;
            case Kind.TypeUint32: Lua.Push(state, (long)(uint)ReadVarint()); break;
            // Zigzag keeps the sign in the lowest bit: 3 gives 1 ^ -1 = -2, and 4 gives 2 ^ 0 = 2.
            case Kind.TypeSint32: var small = (uint)ReadVarint(); Lua.Push(state, (long)((int)(small >> 1) ^ -(int)(small & 1))); break;
            case Kind.TypeSint64: var large = ReadVarint(); Lua.Push(state, (long)(large >> 1) ^ -(long)(large & 1)); break;
            case Kind.TypeBool: Lua.PushBoolean(state, ReadVarint() != 0 ? 1 : 0); break;
            default: Lua.Push(state, Take(ReadLength())); break;
        }
    }

    private void Skip(WireType wire, int number)
    {
        switch (wire)
        {
            case WireType.Varint: ReadVarint(); break;
            case WireType.Fixed64: Take(8); break;
            case WireType.Fixed32: Take(4); break;
            case WireType.Bytes: Take(ReadLength()); break;
            case WireType.GroupStart: SkipGroup(number); break;
            default: throw Damaged($"field {number} of an unknown kind");
        }
    }

    private void SkipGroup(int number)
    {
        if (++level > MostLevels) throw Damaged($"more than {MostLevels} levels");
        while (true)
        {
            // Input that ends too soon makes Take throw, which ends the loop; an end tag with
            // another number throws in Skip.
            var tag = ReadVarint();
            var wire = (WireType)(tag & 7);
            if (wire == WireType.GroupEnd && (int)(tag >> 3) == number) break;
            Skip(wire, (int)(tag >> 3));
        }
        level--;
    }

    /// <summary>Narrows the view to the part that begins here; gives the end to return to.</summary>
    private int Enter()
    {
        var outer = end;
        // The length is checked against the present end, so a part can't reach beyond the one
        // around it.
        var length = ReadLength();
        end = position + length;
        return outer;
    }

    private int ReadLength()
    {
        var length = ReadVarint();
        // Compared as unsigned before the cast, so a huge length can't turn into a negative int.
        return length <= (ulong)(end - position) ? (int)length : throw Damaged("a length beyond the end");
    }

    private ulong ReadVarint()
    {
        ulong value = 0;
        // Seven bits a byte, lowest first: the bytes 150 and 1 give 22 + 128 = 150. Ten bytes are
        // the most, and bits past the 64th fall away.
        for (var shift = 0; shift < 70; shift += 7)
        {
            var next = Take(1)[0];
            value |= (ulong)(next & 127) << shift;
            if (next < 128) return value;
        }
        throw Damaged("a number without an end");
    }

    private ReadOnlySpan<byte> Take(int size)
    {
        // Comparing with what is left avoids the overflow that position + size could have.
        if (size > end - position) throw Damaged("cut off");
        position += size;
        return bytes.Slice(position - size, size);
    }

    private readonly FormatException Damaged(string reason) => new($"damaged message at byte {position}: {reason}");
}
