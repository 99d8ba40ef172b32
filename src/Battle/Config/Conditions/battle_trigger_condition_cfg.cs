using static BattleDef;

/// <summary>
/// Something that must hold before a skill fires. The table gives plain rows; when a skill is loaded, each becomes the
/// class of its kind.
/// </summary>
public class battle_trigger_condition_cfg : Config
{
    /// <summary>Whom the condition looks at, chosen anew before each check.</summary>
    public readonly ETargetType TargetType;

    public readonly long TargetParam;

    /// <summary>The kind; it chooses the class.</summary>
    public readonly EConditionType Type1;

    /// <summary>Only the table's row has them; a kind keeps what it has read.</summary>
    public readonly long[] Params = [];

    /// <summary>How many must meet the condition: the least and, if given, the most.</summary>
    public readonly long[] TargetNum = [];

    public readonly long TargetCondition;
    public readonly long SelfSort;

    public battle_trigger_condition_cfg()
    {
    }

    protected battle_trigger_condition_cfg(battle_trigger_condition_cfg row) : base(row.id)
    {
        TargetType = row.TargetType;
        TargetParam = row.TargetParam;
        Type1 = row.Type1;
        TargetNum = row.TargetNum;
        TargetCondition = row.TargetCondition;
        SelfSort = row.SelfSort;
    }

    public virtual void Reg(BattleEvent listener, long authorUid) => Log.Error("[BattleTriggerConditionCfg]Reg must override.");

    /// <summary>
    /// Judges the fighters of <see cref="SkillData.lstConditionFighter"/>. Reads the battle and changes nothing.
    /// </summary>
    /// <param name="self">The owner of the skill.</param>
    /// <param name="sk">The skill whose condition this is.</param>
    /// <param name="srcSk">The skill whose cast or effect has set the check off.</param>
    /// <param name="triggerArgData">The effect whose arrival has set the check off.</param>
    public virtual bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        Log.Error("[BattleTriggerConditionCfg]Check must override.");
        return true;
    }
}
