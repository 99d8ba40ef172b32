/*
 * Answers with an ack, written even at 0, and an award that may be null.
 */
using ProtoBuf;

[ProtoContract]
public sealed class s2c_common_ack : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint ack { get; set; }

    [ProtoMember(2)]
    public i_award? award { get; set; }
}
