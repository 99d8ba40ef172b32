/*
 * Turns an object graph into JSON on the shared writer. WriteMembers goes through the members
 * StoredType lists for the owner's runtime type and hands each value to Write, which picks a form
 * by the value's own type and falls back to WriteMembers for the rest, so nested records recurse.
 * Engine objects go to the reference writer instead of being entered. The declared type travels
 * along because references and lists need it.
 */
using System.Collections;
using System.Text.Json;

namespace Engine.Templates;

/// <summary>Writes stored values: vectors as arrays, enums by name, records as objects.</summary>
internal sealed class ValueWriter(Utf8JsonWriter writer, IReferenceWriter references)
{
    public void WriteMembers(object owner)
    {
        writer.WriteStartObject();
        foreach (var member in StoredType.Of(owner.GetType()).Members)
        {
            writer.WritePropertyName(member.Name);
            Write(member.Get(owner), member.Type);
        }
        writer.WriteEndObject();
    }

    public void WriteNumbers(params ReadOnlySpan<float> numbers)
    {
        writer.WriteStartArray();
        foreach (var number in numbers) WriteNumber(number);
        writer.WriteEndArray();
    }

    private void Write(object? value, Type type)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            // The case above has caught null references, so this guard can hold only through
            // EngineObject's own == operator; such a target is written as null too.
            case EngineObject target when target == null: writer.WriteNullValue(); break;
            case EngineObject target: references.Write(writer, target, type); break;
            case string text: writer.WriteStringValue(text); break;
            case bool yes: writer.WriteBooleanValue(yes); break;
            case char letter: writer.WriteStringValue(letter.ToString()); break;
            // Must stand before IConvertible, which enums implement as well; there the number
            // would be written instead of the name.
            case Enum: writer.WriteStringValue(value.ToString()); break;
            case float number: WriteNumber(number); break;
            case double number when double.IsFinite(number): writer.WriteNumberValue(number); break;
            case double number: writer.WriteStringValue(number.ToString()); break;
            case decimal number: writer.WriteNumberValue(number); break;
            // Kept apart from IConvertible because ToInt64 throws for values above long.MaxValue.
            case ulong number: writer.WriteNumberValue(number); break;
            case Vector2 v: WriteNumbers(v.X, v.Y); break;
            case Vector3 v: WriteNumbers(v.X, v.Y, v.Z); break;
            case Vector4 v: WriteNumbers(v.X, v.Y, v.Z, v.W); break;
            case Quaternion q: WriteNumbers(q.X, q.Y, q.Z, q.W); break;
            case Color c: WriteNumbers(c.R, c.G, c.B, c.A); break;
            case Color32 c: WriteNumbers(c.R, c.G, c.B, c.A); break;
            case Rect r: WriteNumbers(r.X, r.Y, r.Width, r.Height); break;
            case IList list: WriteList(list, StoredKinds.ElementOf(type)!); break;
            case IConvertible number: writer.WriteNumberValue(number.ToInt64(null)); break;
            default: WriteMembers(value); break;
        }
    }

    private void WriteList(IList list, Type element)
    {
        writer.WriteStartArray();
        foreach (var item in list) Write(item, element);
        writer.WriteEndArray();
    }

    private void WriteNumber(float number)
    {
        // JSON has no number for NaN or the infinities and Utf8JsonWriter throws on them, so they
        // become strings.
        if (float.IsFinite(number)) writer.WriteNumberValue(number);
        else writer.WriteStringValue(number.ToString());
    }
}
