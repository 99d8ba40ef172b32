/*
 * Carries a sid and a type, both written even at 0, and a card_sid left out at 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class c2s_instance_get_reward_chapter : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint sid { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public uint type { get; set; }

    [ProtoMember(3)]
    public uint card_sid { get; set; }
}
