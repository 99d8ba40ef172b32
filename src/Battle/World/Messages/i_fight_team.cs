/*
 * Describes one team, which i_fight_arg lists among its attackers or defenders, with the fighters
 * as nested messages. The lists have no setters: callers and the serializer add to the ones
 * created with the team.
 */
using System.ComponentModel;
using ProtoBuf;

/// <summary>One team of one side.</summary>
[ProtoContract]
public sealed class i_fight_team : Extensible
{
    /// <summary>
    /// 0 is left out and reads back as 0, so zero and unset cannot be told apart.
    /// </summary>
    [ProtoMember(1)]
    public uint power { get; set; }

    [ProtoMember(2)]
    public uint lv { get; set; }

    [ProtoMember(3)]
    [DefaultValue("")]
    public string name { get; set; } = "";

    /// <summary>From 1.</summary>
    [ProtoMember(4, IsRequired = true)]
    public uint team_num { get; set; }

    [ProtoMember(5, IsRequired = true)]
    public uint fighter_type { get; set; }

    /// <summary>
    /// A fighter's place in the formation is its own index, not its position in this list.
    /// </summary>
    [ProtoMember(6)]
    public List<i_fight_fighter> fights { get; } = [];

    [ProtoMember(7)]
    public List<ulong> open_buffs { get; } = [];

    [ProtoMember(8)]
    public List<ulong> team_skill { get; } = [];

    /// <summary>Joint skills: above 1 a row of card_skills_cfg, else an empty slot.</summary>
    [ProtoMember(9)]
    public List<ulong> combine_skill { get; } = [];

    [ProtoMember(10, IsRequired = true)]
    public uint stone_av_lv { get; set; }

    [ProtoMember(11)]
    public List<uint> expression { get; } = [];

    [ProtoMember(12)]
    public List<uint> pet_skill { get; } = [];
}
