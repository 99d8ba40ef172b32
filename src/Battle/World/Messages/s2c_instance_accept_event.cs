/*
 * Carries an ack, written even at 0, and a buff_before left out at 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class s2c_instance_accept_event : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint ack { get; set; }

    [ProtoMember(2)]
    public uint buff_before { get; set; }
}
