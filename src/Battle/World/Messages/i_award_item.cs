using ProtoBuf;

/// <summary>An item as the server numbers it: kind, id, count and so on.</summary>
[ProtoContract]
public sealed class i_award_item : Extensible
{
    [ProtoMember(1)]
    public List<ulong> type { get; } = [];
}
