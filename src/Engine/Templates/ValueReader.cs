/*
 * Fills the stored members of an object from JSON, guided by the type of the member. ReadMembers
 * looks a member up in StoredType and calls Read, which goes on to ReadMembers or ReadInOrder for
 * records and comes back to itself for list items; references go to the IReferenceReader. A wrong
 * value throws up to the nearest ReadMembers, which reports the field and goes on with the next.
 * The report can throw too, as TemplateReader's does, and so end the reading.
 */
using System.Collections;
using System.Text.Json;

namespace Engine.Templates;

/// <summary>Reads what <see cref="ValueWriter"/> writes. Values of a wrong form throw a FormatException.</summary>
internal sealed class ValueReader(IReferenceReader references, Action<string> report)
{
    /// <summary>Members that the text does not name stay as they are; what is wrong is reported and left out.</summary>
    public void ReadMembers(JsonElement text, object owner)
    {
        if (text.ValueKind != JsonValueKind.Object) throw new FormatException($"{text} is no list of fields");
        var type = StoredType.Of(owner.GetType());
        foreach (var field in text.EnumerateObject())
        {
            if (type.Find(field.Name) is not { } member)
            {
                report($"{owner.GetType().Name} has no field {field.Name}");
                continue;
            }
            try
            {
                // Set runs only after Read has succeeded, so a member whose value fails keeps its
                // old one. One bad item thus loses a whole list, while a bad field of a record
                // that is written with names loses only itself.
                member.Set(owner, Read(field.Value, member.Type));
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                // Setters run in the try as well and can throw anything, hence the wide catch. A
                // throw from report itself leaves the loop.
                report($"{owner.GetType().Name}.{field.Name}: {e.Message}");
            }
        }
    }

    /// <summary>
    /// Both bounds are included. With 3 and 4, as for colours, the caller has to look at the
    /// length.
    /// </summary>
    public static float[] ReadNumbers(JsonElement text, int least, int most)
    {
        if (text.ValueKind != JsonValueKind.Array || text.GetArrayLength() < least || text.GetArrayLength() > most)
            throw new FormatException($"{text} are not {most} numbers");
        var numbers = new float[text.GetArrayLength()];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = (float)ReadNumber(text[i]);
        return numbers;
    }

    public static Vector3 ReadVector3(JsonElement text)
    {
        var v = ReadNumbers(text, 3, 3);
        return new(v[0], v[1], v[2]);
    }

    private object? Read(JsonElement text, Type type)
    {
        // Null is settled before the type is looked at: strings, lists, references and record
        // classes take it, value types throw.
        if (text.ValueKind == JsonValueKind.Null)
            return type.IsValueType ? throw new FormatException($"null is no {type.Name}") : null;
        if (typeof(EngineObject).IsAssignableFrom(type)) return references.Read(text, type);
        if (type == typeof(string)) return ReadText(text);
        // Both bool and char are primitive too and have to come before ReadPrimitive, which deals
        // in numbers.
        if (type == typeof(bool)) return text.ValueKind is JsonValueKind.True or JsonValueKind.False ? text.GetBoolean() : throw Wrong(text, type);
        // Exactly one UTF-16 unit; a character that needs a surrogate pair is refused.
        if (type == typeof(char)) return ReadText(text) is [var letter] ? letter : throw Wrong(text, type);
        if (type.IsEnum) return ReadEnum(text, type);
        if (type.IsPrimitive || type == typeof(decimal)) return ReadPrimitive(text, type);
        if (StoredKinds.VectorParts(type) > 0) return ReadVector(text, type);
        if (StoredKinds.ElementOf(type) is { } element) return ReadList(text, type, element);

        // What is left is a record, as StoredType admits only members of storable types. It starts
        // with the values that its class gives it, and a struct stays in its box while its members
        // are set.
        var record = StoredType.Of(type).Create();
        if (text.ValueKind == JsonValueKind.Array) ReadInOrder(text, record);
        else ReadMembers(text, record);
        return record;
    }

    /// <summary>
    /// The short form that authors use for small records: the values alone, as in [0, 0.35] for a key. A record that is
    /// nothing but a list, like a curve, is written as that list.
    /// </summary>
    private void ReadInOrder(JsonElement text, object record)
    {
        // The order is that of declaration, base class first, so moving a field within a class
        // changes what a stored list means.
        var members = StoredType.Of(record.GetType()).Members;
        if (members.Count == 1)
        {
            // The one member gets the whole list, not its first item.
            members[0].Set(record, Read(text, members[0].Type));
            return;
        }
        // Fewer values are allowed: with four members, [0, 0.35] sets the first two, and the
        // others keep their initial values.
        if (text.GetArrayLength() > members.Count)
            throw new FormatException($"{text} is no {record.GetType().Name}: [{string.Join(", ", members.Select(member => member.Name))}]");
        for (var i = 0; i < text.GetArrayLength(); i++) members[i].Set(record, Read(text[i], members[i].Type));
    }

    private static string ReadText(JsonElement text) => text.ValueKind == JsonValueKind.String ? text.GetString()! : throw Wrong(text, typeof(string));

    private static object ReadEnum(JsonElement text, Type type)
    {
        // TryParse takes a name in its exact case, or a number, even one that no name stands for.
        var name = text.ValueKind is JsonValueKind.String or JsonValueKind.Number ? text.ToString() : "";
        return Enum.TryParse(type, name, out var value) ? value : throw Wrong(text, type);
    }

    private static object ReadPrimitive(JsonElement text, Type type)
    {
        if (type == typeof(float)) return (float)ReadNumber(text);
        if (type == typeof(double)) return ReadNumber(text);
        if (text.ValueKind != JsonValueKind.Number) throw Wrong(text, type);
        try
        {
            // These two do not go through long, which ends at 2^63 - 1 and has no fractions.
            if (type == typeof(ulong)) return text.GetUInt64();
            if (type == typeof(decimal)) return text.GetDecimal();
            // ChangeType narrows the long and throws an OverflowException if it does not fit, as
            // 300 for a byte; that becomes a FormatException like the others.
            return Convert.ChangeType(text.TryGetInt64(out var whole) ? whole : WholeNumber(text, type), type);
        }
        catch (OverflowException)
        {
            throw Wrong(text, type);
        }
    }

    /// <summary>
    /// For whole numbers in another form: 1e3 gives 1000, 2.5 throws. Below 2^53 a double holds
    /// each whole number exactly.
    /// </summary>
    private static long WholeNumber(JsonElement text, Type type)
    {
        var number = text.GetDouble();
        return number == Math.Truncate(number) && Math.Abs(number) < 1L << 53 ? (long)number : throw Wrong(text, type);
    }

    /// <summary>
    /// Text in quotes is taken as well, since JSON has no number for NaN or infinity.
    /// </summary>
    private static double ReadNumber(JsonElement text) => text.ValueKind switch
    {
        JsonValueKind.Number => text.GetDouble(),
        JsonValueKind.String when double.TryParse(text.GetString(), out var number) => number,
        _ => throw Wrong(text, typeof(float)),
    };

    private static object ReadVector(JsonElement text, Type type)
    {
        if (type == typeof(Vector2))
        {
            var two = ReadNumbers(text, 2, 2);
            return new Vector2(two[0], two[1]);
        }
        if (type == typeof(Vector3)) return ReadVector3(text);

        // Colours may leave out alpha, which is then 1, or 255 for a Color32.
        var isColor = type == typeof(Color) || type == typeof(Color32);
        var v = ReadNumbers(text, isColor ? 3 : 4, 4);
        if (type == typeof(Color)) return new Color(v[0], v[1], v[2], v.Length > 3 ? v[3] : 1);
        if (type == typeof(Color32)) return new Color32(ToByte(v[0]), ToByte(v[1]), ToByte(v[2]), v.Length > 3 ? ToByte(v[3]) : (byte)255);
        if (type == typeof(Quaternion)) return new Quaternion(v[0], v[1], v[2], v[3]);
        if (type == typeof(Rect)) return new Rect(v[0], v[1], v[2], v[3]);
        // Of the types that VectorParts knows, only Vector4 is left here.
        return new Vector4(v[0], v[1], v[2], v[3]);
    }

    /// <summary>
    /// The cast cuts off fractions after the clamp: 300 gives 255, 12.7 gives 12 and -5 gives 0.
    /// </summary>
    private static byte ToByte(float number) => (byte)Math.Clamp(number, 0, 255);

    /// <summary>
    /// Makes a new array or list, which replaces the one that the member holds instead of adding to
    /// it.
    /// </summary>
    private object ReadList(JsonElement text, Type type, Type element)
    {
        if (text.ValueKind != JsonValueKind.Array) throw Wrong(text, type);
        var length = text.GetArrayLength();
        if (type.IsArray)
        {
            var array = Array.CreateInstance(element, length);
            var index = 0;
            foreach (var item in text.EnumerateArray()) array.SetValue(Read(item, element), index++);
            return array;
        }
        // The length is only the capacity: the list starts empty and grows with Add.
        var list = (IList)Activator.CreateInstance(type, length)!;
        foreach (var item in text.EnumerateArray()) list.Add(Read(item, element));
        return list;
    }

    private static FormatException Wrong(JsonElement text, Type type) => new($"{text} is no {type.Name}");
}
