/// <summary>
/// Tells scripts before a battle what it will load, and lets them name the pool of its stage. What has been looked through once
/// is left out until the caches are cleared.
/// </summary>
public sealed class BattleResManager : ModelBase
{
    /// <summary>
    /// Only the keys count: TryAdd tests and marks an id in one step. The marks are static and
    /// shared by attackers and defenders, so an effect found for one side is missing from the list
    /// made next for the other.
    /// </summary>
    public static readonly Dictionary<long, bool> CacheEffectsLoaded = [], CacheMisslesLoaded = [];

    /// <summary>The scripts have named their own pool.</summary>
    public static bool IsCustomScenePool;

    public static BattleResManager Inst => SingleManager.Instance.GetInstance<BattleResManager>()!; // made on first request

    /// <summary>
    /// Needed before a new round of collecting, or ids marked earlier yield no paths. The pool
    /// names in Def stay as they are.
    /// </summary>
    public void ClearCache()
    {
        CacheEffectsLoaded.Clear();
        CacheMisslesLoaded.Clear();
        IsCustomScenePool = false;
    }

    public void SetDefaultPoolName()
    {
        Def.Pool_Battle_Scene = "Default";
        Def.Pool_Battle_Attacker_Role = "AtkRole";
        Def.Pool_Battle_Defender_Role = "DefRole";
        Def.Pool_Battle_Attacker_Effect = "AtkEffect";
        Def.Pool_Battle_Defender_Effect = "DefEffect";
    }

    /// <summary>Only the stage's pool can be another one.</summary>
    public void SetPoolName(string? Scene, string? AttackerRole, string? AttackerEffect, string? DefenderRole, string? DefenderEffect)
    {
        // The defaults come first, so an empty Scene leaves a complete set of names and a custom
        // one replaces a single entry.
        SetDefaultPoolName();
        if (string.IsNullOrEmpty(Scene)) return;
        Def.Pool_Battle_Scene = Scene;
        IsCustomScenePool = true;
    }

    /// <summary>Null for a stage that doesn't exist.</summary>
    public long[]? GetAttackSids(int sid) => ConfigManager.Instance.GetConfigFromDic<monster_group_cfg>(sid)?.DefaultAttackerSids;

    public long[][]? GetDefenserSids(int sid) => ConfigManager.Instance.GetConfigFromDic<monster_group_cfg>(sid)?.DefaultDefenserSids;

    /// <summary>What the skills of these monsters show.</summary>
    public string[] GetAttackCachePath(int[]? sids, long skinSid)
    {
        // Every monster adds to the same list. Null gives an empty array, and a path can occur
        // twice, since views that hang directly on skills carry no mark.
        var paths = new List<string>();
        foreach (var sid in sids ?? []) CheckMonsterCacheByOne(paths, sid, skinSid);
        return [.. paths];
    }

    public string[] GetDefenserCachePath(int sid, long skinSid)
    {
        var paths = new List<string>();
        // The waves are flattened into one run of monsters; a stage without a row gives an empty
        // array.
        foreach (var monster in (GetDefenserSids(sid) ?? []).SelectMany(static team => team)) CheckMonsterCacheByOne(paths, monster, skinSid);
        return [.. paths];
    }

    /// <summary>
    /// Goes from the monster to its card, which decides the skin, and from the monster's skill row
    /// through its sets to the single skills. An id of zero or less is passed over silently, while
    /// a missing monster or card is logged and ends the check for this monster only.
    /// </summary>
    public void CheckMonsterCacheByOne(List<string> paths, long sid, long skinSid)
    {
        if (sid <= 0) return;
        var tables = ConfigManager.Instance;
        if (tables.GetConfigFromDic<monster_cfg>(sid) is not { } monster)
        {
            Log.Error($"[BattleManager]CheckMonsterCacheByOne Have no config id {sid}");
            return;
        }
        if (tables.GetConfigFromDic<card_cfg>(monster.CardID) is not { } card)
        {
            Log.Error($"[BattleManager]CheckMonsterCacheByOne Have no card id {monster.CardID}");
            return;
        }
        var skin = BattleManager.FindSkin(card, skinSid);
        // A Skill_id below 1 is not looked up at all; like a missing row, it leaves nothing to
        // loop over.
        foreach (var set in (monster.Skill_id < 1 ? null : tables.GetConfigFromDic<monster_skill_cfg>(monster.Skill_id))?.Skills ?? [])
        {
            if (tables.GetConfigFromDic<card_skills_cfg>(set) is not { } row) continue;
            // Both lists of the set are joined, so the skills in trans_skills are collected as
            // well.
            foreach (var skill in (long[])[.. row.skills, .. row.trans_skills]) CheckSkill(paths, skill, skin);
        }
    }

    public void CheckSkill(List<string> paths, long sid, int skin)
    {
        // Skills without a row or a timeline show nothing. The skill itself isn't marked, so one
        // shared by two monsters is walked twice; its effects and missiles are then stopped by
        // their own marks.
        if (ConfigManager.Instance.GetConfigFromDic<battle_skill_cfg>(sid)?.AI is not { } timeline) return;
        foreach (var view in timeline.ViewCfg) CheckViewEffect(paths, view, skin);
        foreach (var frame in timeline.TriggerData)
        {
            CheckBattleEffect(paths, frame?.TargetEffects, skin);
            foreach (var missiles in frame?.Missle ?? []) CheckBattleMissle(paths, missiles, skin);
        }
    }

    public void CheckViewEffect(List<string> paths, long sid, int skin)
    {
        // The double negation lets through only rows that exist and are not of type EffEmission.
        // Ids below 1 are dropped before the lookup, so callers may pass unset fields such as a
        // BlockViewCfg of 0.
        if (sid < 1 || ConfigManager.Instance.GetConfigFromDic<base_effect_view_cfg>(sid) is not { ViewType: not BaseEffectViewDef.EffEmission } row) return;
        if (row.PathOf(skin) is { Length: > 0 } path) paths.Add(path);
    }

    public void CheckBattleEffect(List<string> paths, battle_effect_cfg?[][]? effects, int skin)
    {
        foreach (var group in effects ?? []) CheckBattleEffect(paths, group, skin);
    }

    public void CheckBattleEffect(List<string> paths, battle_effect_cfg?[]? effects, int skin)
    {
        foreach (var effect in effects ?? [])
        {
            // The mark is set before going down into the child effects, which also ends loops: if
            // effect 7 contains 7 again, the second TryAdd fails and the descent stops.
            if (effect is null || !CacheEffectsLoaded.TryAdd(effect.id, true)) continue;
            foreach (var view in effect.ViewCfg.SelectMany(static views => views)) CheckViewEffect(paths, view, skin);
            CheckBattleEffect(paths, effect.Effects, skin);
        }
    }

    public void CheckBattleMissle(List<string> paths, missle_cfg?[]? missiles, int skin)
    {
        foreach (var missile in missiles ?? [])
        {
            // Marked before its end missiles are followed, so a missile that leads back to itself
            // is visited once.
            if (missile is null || !CacheMisslesLoaded.TryAdd(missile.id, true)) continue;
            foreach (var view in missile.ViewCfg.SelectMany(static views => views)) CheckViewEffect(paths, view, skin);
            CheckViewEffect(paths, missile.BlockViewCfg, skin);
            CheckBattleEffect(paths, missile.EndTargetEffects, skin);
            CheckBattleEffect(paths, missile.TargetEffects, skin);
            CheckBattleMissle(paths, missile.EndMissle, skin);
        }
    }
}
