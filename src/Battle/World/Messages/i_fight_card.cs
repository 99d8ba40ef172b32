using ProtoBuf;

/// <summary>The state of a card between two battles.</summary>
[ProtoContract]
public sealed class i_fight_card : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public ulong uid { get; set; }

    /// <summary>In ten-thousandths of the maximum.</summary>
    [ProtoMember(2)]
    public uint hp { get; set; }

    [ProtoMember(3)]
    public uint mp { get; set; }
}
