/*
 * Carries one sid, written even when it is 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class c2s_instance_door : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint sid { get; set; }
}
