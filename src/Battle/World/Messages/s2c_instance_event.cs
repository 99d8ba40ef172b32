/*
 * Carries an ack, written even at 0, an award that may be null and a buff_after left out at 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class s2c_instance_event : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint ack { get; set; }

    [ProtoMember(2)]
    public i_award? award { get; set; }

    [ProtoMember(3)]
    public uint buff_after { get; set; }
}
