using Google.Protobuf.Reflection;

namespace Scripting.Proto;

internal sealed class ProtoMessage
{
    private readonly Dictionary<int, ProtoField> byNumber;

    public ProtoMessage(string fullName, DescriptorProto source, bool packsByDefault)
    {
        FullName = fullName;
        Name = source.Name;
        IsMapEntry = source.Options?.MapEntry == true;
        Fields = source.Fields.OrderBy(f => f.Number)
            .Select(f => new ProtoField(f, source.Name, f.Options?.ShouldSerializePacked() == true ? f.Options.Packed : packsByDefault)).ToArray();
        byNumber = Fields.ToDictionary(f => f.Number);
    }

    public string FullName { get; }
    public string Name { get; }
    public bool IsMapEntry { get; }

    /// <summary>By ascending number, the order in which they are written.</summary>
    public ProtoField[] Fields { get; }

    /// <summary>The metatable that lets absent fields read as their default; made when first needed.</summary>
    public LuaTable? Defaults { get; set; }

    public ProtoField? Find(int number) => byNumber.GetValueOrDefault(number);
}
