using ProtoBuf;

/// <summary>A battle for a runner without views.</summary>
[ProtoContract]
public sealed class s2w_battle : Extensible
{
    [ProtoMember(1)]
    public i_fight_arg? msg { get; set; }
}
