/*
 * Carries three required protobuf members, so each is written even at 0; a coordinate of 1.5 is
 * held as 15000.
 */
using ProtoBuf;

/// <summary>A position in ten-thousandths.</summary>
[ProtoContract]
public sealed class BattlePoint : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public long X { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public long Y { get; set; }

    [ProtoMember(3, IsRequired = true)]
    public long Z { get; set; }
}
