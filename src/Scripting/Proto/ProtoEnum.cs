/*
 * Maps an enum's value names to numbers for ProtoEncoder; First falls back to 0 without values.
 */
using Google.Protobuf.Reflection;

namespace Scripting.Proto;

internal sealed class ProtoEnum(EnumDescriptorProto source)
{
    public int First { get; } = source.Values.Count > 0 ? source.Values[0].Number : 0;

    public Dictionary<string, int> Numbers { get; } = source.Values.ToDictionary(v => v.Name, v => v.Number);
}
