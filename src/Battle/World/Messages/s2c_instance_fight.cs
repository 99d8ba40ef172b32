using ProtoBuf;

/// <summary>Answers a wish to fight with the battle to fight.</summary>
[ProtoContract]
public sealed class s2c_instance_fight : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint ack { get; set; }

    [ProtoMember(2)]
    public i_fight_arg? fight_arg { get; set; }
}
