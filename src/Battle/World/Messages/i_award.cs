using ProtoBuf;

[ProtoContract]
public sealed class i_award : Extensible
{
    [ProtoMember(1)]
    public List<i_award_item> item { get; } = [];

    /// <summary>Items that did not fit.</summary>
    [ProtoMember(2)]
    public List<i_award_item> overflow { get; } = [];
}
