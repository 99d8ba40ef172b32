using static BattleDef;

/// <summary>A set of skills that a card, a joint slot or a pet slot brings.</summary>
public sealed class card_skills_cfg : Config
{
    public readonly string note = "";
    public readonly long card_id;
    public readonly string skill_type = "";
    public readonly ECardSkillType skill_pos;
    public readonly long level;
    public readonly long condition_star;
    public readonly long[] skills = [];

    /// <summary>Used while transformed.</summary>
    public readonly long[] trans_skills = [];

    public readonly long name1, name2, describe1, describe2, subtitle1, subtitle2, overview, brief;
    public readonly string icon = "";
    public readonly long[][] effect_unit = [];
}
