using ProtoBuf;

/// <summary>One fighter of a team.</summary>
[ProtoContract]
public sealed class i_fight_fighter : Extensible
{
    /// <summary>The place in the formation, from 1.</summary>
    [ProtoMember(1, IsRequired = true)]
    public uint index { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public uint sid { get; set; }

    /// <summary>The server's uid, distinct within a side. The battle draws uids of its own.</summary>
    [ProtoMember(3, IsRequired = true)]
    public ulong uid { get; set; }

    [ProtoMember(4, IsRequired = true)]
    public uint lv { get; set; }

    [ProtoMember(5, IsRequired = true)]
    public uint order { get; set; }

    [ProtoMember(6)]
    public i_fight_attr? attrs { get; set; }

    /// <summary>Rows of card_skills_cfg.</summary>
    [ProtoMember(7)]
    public List<ulong> skills { get; } = [];

    [ProtoMember(8)]
    public List<ulong> buff { get; } = [];

    [ProtoMember(9, IsRequired = true)]
    public uint star { get; set; }

    [ProtoMember(10)]
    public uint soul_state { get; set; }

    [ProtoMember(11)]
    public uint soul_chain_lv { get; set; }

    /// <summary>The row of monster_cfg; 0 takes the row of sid.</summary>
    [ProtoMember(12)]
    public uint monster_sid { get; set; }

    [ProtoMember(13)]
    public uint skin_id { get; set; }

    [ProtoMember(14)]
    public uint f_type { get; set; }

    [ProtoMember(15)]
    public List<ulong> args { get; } = [];
}
