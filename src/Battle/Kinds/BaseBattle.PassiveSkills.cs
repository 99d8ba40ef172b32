using static BattleDef;

// Passive skills draw from the battle's generator, so the order in which fighters hear of an event is part of the replay:
// first who it happened to, then the others, the last registered first.
public abstract partial class BaseBattle
{
    public readonly List<FighterAI> PassiveAIList = [];
    public readonly List<FighterAI> PassiveAnyAIList = [];

    public void AddPassiveAI(FighterAI ai) => PassiveAIList.Add(ai);

    public void RemovePassiveAI(FighterAI ai) => PassiveAIList.Remove(ai);

    public bool HasContainPassiveAi(FighterAI ai) => PassiveAIList.Contains(ai);

    public void AddPassiveAnyAI(FighterAI ai) => PassiveAnyAIList.Add(ai);

    public void RemovePassiveAnyAI(FighterAI ai) => PassiveAnyAIList.Remove(ai);

    public bool HasContainPassiveAnyAI(FighterAI ai) => PassiveAnyAIList.Contains(ai);

    public void StartPassiveSkill(ESkillTriggerTime ev, Fighter? f, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        f?.AI?.OnDoPassiveSkill(ev, f, srcSk, triggerArgData);
        for (var i = PassiveAIList.Count - 1; i >= 0; i--)
        {
            if (i < PassiveAIList.Count && !IsBoundTo(PassiveAIList[i], f)) PassiveAIList[i].OnDoPassiveSkill(ev, f, srcSk, triggerArgData);
        }
    }

    public void StartPassiveSkillAny(Fighter f, SkillData? srcSk)
    {
        f.AI?.OnDoPassiveSkillAny(f, srcSk);
        for (var i = PassiveAnyAIList.Count - 1; i >= 0; i--)
        {
            if (i < PassiveAnyAIList.Count && !IsBoundTo(PassiveAnyAIList[i], f)) PassiveAnyAIList[i].OnDoPassiveSkillAny(f, srcSk);
        }
    }

    private static bool IsBoundTo(FighterAI ai, Fighter? f) => f != null && ai.BindSceneObject?.Uid == f.Uid;
}
