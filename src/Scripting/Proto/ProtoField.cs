/*
 * Describes one field of a message: its name, number, type and form on the wire. Everything is
 * taken from the descriptor at construction except Message and Enum, which ProtoSchemas.Load links
 * once all messages and enums are registered.
 */
using Google.Protobuf.Reflection;
using Kind = Google.Protobuf.Reflection.FieldDescriptorProto.Type;

namespace Scripting.Proto;

internal enum WireType { Varint = 0, Fixed64 = 1, Bytes = 2, GroupStart = 3, GroupEnd = 4, Fixed32 = 5 }

internal sealed class ProtoField(FieldDescriptorProto source, string owner, bool isPacked)
{
    public string Name { get; } = source.Name;
    public string FullName { get; } = $"{owner}.{source.Name}";
    public int Number { get; } = source.Number;
    public Kind Kind { get; } = source.type;
    /// <summary>
    /// Without the leading dot the name matches the keys in ProtoSchemas, such as game.Hero.
    /// </summary>
    public string TypeName { get; } = source.TypeName.TrimStart('.');
    public string DefaultText { get; } = source.DefaultValue ?? "";
    public bool IsRepeated { get; } = source.label == FieldDescriptorProto.Label.LabelRepeated;
    public bool IsRequired { get; } = source.label == FieldDescriptorProto.Label.LabelRequired;
    public bool IsPacked { get; } = isPacked;

    /// <summary>Of message fields and maps, set when all schemas are known.</summary>
    public ProtoMessage? Message { get; set; }

    public ProtoEnum? Enum { get; set; }

    public bool IsMap => Message?.IsMapEntry == true;

    /// <summary>
    /// This is the type of a single value: ProtoEncoder tags a packed list as Bytes instead, and
    /// CanPack rules out values that are Bytes or groups themselves.
    /// </summary>
    public WireType WireType => Kind switch
    {
        Kind.TypeDouble or Kind.TypeFixed64 or Kind.TypeSfixed64 => WireType.Fixed64,
        Kind.TypeFloat or Kind.TypeFixed32 or Kind.TypeSfixed32 => WireType.Fixed32,
        Kind.TypeString or Kind.TypeBytes or Kind.TypeMessage => WireType.Bytes,
        Kind.TypeGroup => WireType.GroupStart,
        _ => WireType.Varint,
    };

    public bool CanPack => WireType is WireType.Varint or WireType.Fixed32 or WireType.Fixed64;
}
