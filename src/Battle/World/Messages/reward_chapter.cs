/*
 * Pairs a sid with a type, both written even when 0; s2c_instance_info lists them.
 */
using ProtoBuf;

[ProtoContract]
public sealed class reward_chapter : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint sid { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public uint type { get; set; }
}
