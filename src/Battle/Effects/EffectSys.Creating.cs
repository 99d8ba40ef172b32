/*
 * Turns configuration rows into effects for the owner and passes them to AddEffect. The overloads
 * for plain effects, missiles and summons create the object, let Settle fix its side, fill in
 * target data where there is any, and return it through Added only if it was accepted. The
 * AddEffects overloads do this for lists of rows and tolerate null lists. Since any added effect
 * can set off the end of its parent, the loops over single rows watch the parent through an
 * EffectRef.
 */
using System.Globalization;
using static BattleDef;

// Makes effects from rows and adds them.
public sealed partial class EffectSys
{
    /// <summary>Makes an effect for the owner; nothing is added yet.</summary>
    public BaseEffect? CreateEffect(battle_effect_cfg? cfg, long authorUid, SkillData? data, BaseEffect? parent)
    {
        if (cfg == null)
        {
            Log.Error($"[BattleSystem] {Time()} Player {authorUid}:{Describe(authorUid)} Create effect null cfg");
            return null;
        }
        if (DebugLog) LogCreation(cfg, authorUid);
        // The error below names what is missing: "Player" without an owner, otherwise "Scene".
        if (BindSceneObject?.Scene == null || Scene == null)
        {
            Log.Error($"[BattleSystem] {Time()} Player {authorUid}:{Describe(authorUid)} Create effect {cfg.id} Use {cfg.describe}:{cfg.EffectType} on {(BindSceneObject == null ? "Player" : "Scene")} null");
            return null;
        }
        return Settle(cfg.Create(BindSceneObject, authorUid, data, parent), data, parent);
    }

    /// <summary>The result only tells whether the effect was accepted: a merged one is back in the pool.</summary>
    public BaseEffect? CreateWithAddEffect(battle_effect_cfg? cfg, long authorUid, SkillData? data, BaseEffect? parent) =>
        Added(CreateEffect(cfg, authorUid, data, parent));

    public BaseEffect? CreateWithAddEffect(missle_cfg? cfg, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent)
    {
        // A null row gives a null effect, which fails the type test, so it ends here without a log
        // entry.
        if (Settle(cfg?.Create(BindSceneObject, authorUid, data, parent), data, parent) is not EffMissle missile) return null;
        // The target has to be set before adding, because a missile that is refused or merged is
        // already back in the pool afterwards.
        missile.TargetUid = targetUid;
        missile.CollidePos = targetPos;
        return Added(missile);
    }

    public BaseEffect? CreateWithAddEffect(summon_cfg? cfg, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent)
    {
        if (Settle(cfg?.Create(BindSceneObject, authorUid, data, parent), data, parent) is not EffSummon summon) return null;
        summon.TargetUid = targetUid;
        summon.TargetPos = targetPos;
        return Added(summon);
    }

    public void AddEffects(battle_effect_cfg?[][]? sids, long authorUid, SkillData? data, BaseEffect? parent)
    {
        // With a null list the comparison is false, so the loop doesn't run. Null groups are
        // passed over in the same way by the inner overload.
        for (var i = 0; i < sids?.Length; i++) AddEffects(sids[i], authorUid, data, parent);
    }

    public void AddEffects(battle_effect_cfg?[]? sids, long authorUid, SkillData? data, BaseEffect? parent)
    {
        // Once an earlier row has led to the parent's end, the remaining rows are created without
        // a parent and not with a pooled object that may be in use again.
        var source = new EffectRef(parent);
        for (var i = 0; i < sids?.Length; i++) CreateWithAddEffect(sids[i], authorUid, data, source.IsLive ? parent : null);
    }

    public void AddEffects(missle_cfg?[]? sids, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent)
    {
        var source = new EffectRef(parent);
        for (var i = 0; i < sids?.Length; i++)
            CreateWithAddEffect(sids[i], authorUid, targetUid, targetPos, data, source.IsLive ? parent : null);
    }

    public void AddEffects(summon_cfg? sid, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent)
    {
        if (sid != null) CreateWithAddEffect(sid, authorUid, targetUid, targetPos, data, parent);
    }

    public void AddEffect(long sid, long authorUid, SkillData? data, BaseEffect? parent)
    {
        if (ConfigManager.Instance.GetConfigFromDic<battle_effect_cfg>(sid) is not { } row)
        {
            Log.Error($"[EffectSys]AddEffect battle_effect_cfg has no row {sid}");
            return;
        }
        // CreateEffectCfg fills this in from the row. If it is still null afterwards, nothing is
        // added.
        battle_effect_cfg? cfg = null;
        BattleUtils.CreateEffectCfg(ref cfg, row);
        if (cfg != null) CreateWithAddEffect(cfg, authorUid, data, parent);
    }

    /// <summary>
    /// Null passes straight through, as AddEffect answers false for it.
    /// </summary>
    private BaseEffect? Added(BaseEffect? effect) => AddEffect(effect) ? effect : null;

    /// <summary>An effect that comes from neither a skill nor another effect fights for its author's side.</summary>
    private BaseEffect? Settle(BaseEffect? effect, SkillData? data, BaseEffect? parent)
    {
        // With a skill or a parent, the side that Create left is kept. If the author is no longer
        // in the scene, the side is None.
        if (effect != null && data == null && parent == null)
            effect.mEffectTeamType = Scene.GetSceneObject(effect.AuthorUid)?.TeamType ?? ETeamType.None;
        return effect;
    }

    private void LogCreation(battle_effect_cfg cfg, long authorUid)
    {
        // CreateEffect logs before it checks the owner, so the owner can be null here and is then
        // shown as 0.
        var target = BindSceneObject?.Uid ?? 0;
        Log.Info($"[BattleSystem] {Time()} Player {authorUid}:{Describe(authorUid)} Create effect {cfg.id} Use {cfg.describe}:{cfg.EffectType},[{string.Join(", ", cfg.Params)}] on Player {target}:{Describe(target)}");
    }

    /// <summary>
    /// The hour is on the twelve-hour clock without a day half, and the last four digits are
    /// fractions of a second: 14:05:09.1234 becomes "2:05:09 1234".
    /// </summary>
    private static string Time() => Log.Clock().ToString("h:mm:ss ffff", CultureInfo.InvariantCulture);

    /// <summary>
    /// Error messages need this even when the scene, the fighter or its data is missing, so each
    /// gap yields an empty text instead of an exception.
    /// </summary>
    private string Describe(long uid) => (Scene?.GetSceneObject(uid) as Fighter)?.Data?.Cfg?.describe ?? "";
}
