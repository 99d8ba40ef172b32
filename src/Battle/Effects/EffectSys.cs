/*
 * Keeps the effects of one scene object, indexed by key and by the moment at which they act.
 * OnUpdate and the pauses walk AllEffects, while OnBoutUpdate walks only the TypeAllEffect list of
 * its moment. Both fields that start as null, BindSceneObject and Scene, must be set before the
 * first frame, since the update reads Scene for each live effect that isn't paused.
 */
using static BattleDef;

/// <summary>The effects that one scene object carries.</summary>
public sealed partial class EffectSys
{
    public readonly FastIterationDictionary<long, BaseEffect> AllEffects = new();
    public readonly Dictionary<EBufTimeType, List<BaseEffect>> TypeAllEffect = [];
    public readonly Dictionary<EffectType, FastIterationDictionary<long, BaseEffect>> TypeDic = [];
    public readonly List<BaseEffect> lstRemoveEffect = [];
    public List<long>? ImmuneState;
    public readonly FastIterationDictionary<long, List<long>> ImmuneStateDic = new();
    public readonly List<EffReplaceBuff> lstReplaceBuff = [];
    public readonly List<EffReboundBuff> lstReboundBuff = [];
    public readonly FastIterationDictionary<long, EffShareBuff> dicShareBuff = new();
    public readonly Dictionary<long, int> SummonRelativePositionIndex = [];
    /// <summary>
    /// TransHpRecover runs a heal through these in list order, each getting what the one before
    /// left.
    /// </summary>
    public readonly List<EffStealHeal> lstStealHeal = [];
    public SceneObject BindSceneObject = null!; // the object that makes the container names itself here
    public BattleScene Scene = null!; // set when the object enters its world

    /// <summary>
    /// Begin and End must stay paired around each entry.
    /// </summary>
    public void WriteState(StateWriter writer)
    {
        foreach (var (sid, next) in SummonRelativePositionIndex)
        {
            writer.Begin("summon", sid);
            writer.Write("next place", next);
            writer.End();
        }
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            writer.Begin("effect", effects[i].Sid);
            effects[i].WriteState(writer);
            writer.End();
        }
    }
}
