using System.ComponentModel;
using ProtoBuf;

/// <summary>Everything that a battle is built from.</summary>
[ProtoContract]
public sealed class i_fight_arg : Extensible
{
    /// <summary>The row of monster_group_cfg.</summary>
    [ProtoMember(1)]
    public uint sid { get; set; }

    /// <summary>An EBattleType.</summary>
    [ProtoMember(2, IsRequired = true)]
    public uint fight_type { get; set; }

    [ProtoMember(3, IsRequired = true)]
    public uint seed { get; set; }

    [ProtoMember(4, IsRequired = true)]
    public bool auto { get; set; }

    /// <summary>The first team fights first; the others wait for their bout or their entry.</summary>
    [ProtoMember(5)]
    public List<i_fight_team> attacker_team { get; } = [];

    [ProtoMember(6)]
    public List<i_fight_team> defender_team { get; } = [];

    [ProtoMember(7)]
    public List<uint> scene_buffs { get; } = [];

    /// <summary>What the attackers bring from earlier battles.</summary>
    [ProtoMember(8)]
    public List<i_fight_card> cards { get; } = [];

    [ProtoMember(9)]
    public List<i_fight_card> defender_cards { get; } = [];

    /// <summary>The commands of a recorded battle, a BattleAllCommand.</summary>
    [ProtoMember(10)]
    public byte[]? fight_cmd { get; set; }

    [ProtoMember(11)]
    [DefaultValue("")]
    public string md5 { get; set; } = "";

    [ProtoMember(12)]
    public List<bool> winner { get; } = [];

    [ProtoMember(13)]
    public uint frame { get; set; }

    [ProtoMember(14)]
    public uint spiritual_power { get; set; }

    [ProtoMember(15)]
    public ulong atk_uid { get; set; }

    [ProtoMember(16)]
    public ulong def_uid { get; set; }
}
