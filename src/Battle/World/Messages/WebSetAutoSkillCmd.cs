using ProtoBuf;

/// <summary>Switches the skill mode of a side.</summary>
[ProtoContract]
public sealed class WebSetAutoSkillCmd : Extensible
{
    [ProtoMember(1)]
    public WebBattleCommand Frame { get; set; } = null!; // every writer fills it

    [ProtoMember(2, IsRequired = true)]
    public uint AiSkillState { get; set; }

    [ProtoMember(3, IsRequired = true)]
    public uint TeamType { get; set; }
}
