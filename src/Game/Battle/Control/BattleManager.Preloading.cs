using static BattleDef;

// Whatever the battle will show is loaded before it begins, and again before each further wave: each asset once, into the pool
// of its side.
public sealed partial class BattleManager
{
    private const string SkillBar = "ui/battle/battleskillprefab", DuelSkillBar = "ui/battle/battleskillprefabsoulduel", RolesFolder = "roles";
    private const int DuelEntries = 6;

    /// <summary>Effects of this battle that have been looked through.</summary>
    public static readonly Dictionary<long, bool> CacheBattleEffectsLoaded = [];

    public static readonly List<string> CacheBattleEffectsPathLoaded = [];

    /// <summary>False when there is none, or when it can't be loaded: then the battle is fought without.</summary>
    private bool isStageCached;

    /// <summary>Something to be loaded for a side.</summary>
    public sealed record CacheEntity(string Path, ETeamType TeamType);

    /// <summary>From the place of its skin among those of the card.</summary>
    public void SetSkinIndex(Fighter fighter, card_cfg cardCfg)
    {
        if (FindSkin(cardCfg, fighter.SkinSid) is var skin and > 0) fighter.SkinIndex = skin;
    }

    public void CacheBattleRes(AsyncCombiner combiner, bool cacheScene)
    {
        if (Scene is not { } scene) return;
        var isDuel = scene.IsSoulDuelBattle();
        if (cacheScene) CacheBattleScene(combiner);
        Cache(combiner, isDuel ? DuelSkillBar : SkillBar, Def.Pool_Battle_Usually);

        var wanted = new List<CacheEntity>();
        foreach (var fighter in scene.GetAllSceneObject().OfType<Fighter>()) AddFighter(wanted, fighter);
        CacheMultiple(wanted, scene.Battle.Attackers);
        CacheMultiple(wanted, scene.Battle.Defenders);
        LoadBattleFightRes(wanted, scene);
        Trim(wanted);
        foreach (var entity in wanted) CacheNextRes(combiner, entity);

        for (var i = 0; isDuel && i < DuelEntries; i++) Cache(combiner, Def.AwaitEnterEffectPath, Def.Pool_Battle_Usually);
        if (!isDuel) FPoolManager.Instance.DestoryObjectFromPool(Def.AwaitEnterEffectPath, Def.Pool_Battle_Usually);
    }

    public void CacheNextBattleRes(AsyncCombiner combiner)
    {
        if (Scene is not { } scene) return;
        var wanted = new List<CacheEntity>();
        foreach (var fighter in scene.Battle.Defenders?.AllFighters ?? []) AddFighter(wanted, fighter);
        LoadBattleFightRes(wanted, scene);
        foreach (var entity in wanted) CacheNextRes(combiner, entity);
    }

    /// <summary>Further assets that the scripts want at hand. No instance is made.</summary>
    public void CacheExtRes(List<string> paths, AsyncCombiner combiner)
    {
        foreach (var path in paths)
        {
            var handle = combiner.CreateAsyncHandle();
            ResourceManager.Instance.LoadTemplate(path, (_, reference) =>
            {
                reference?.Release();
                handle.Finish();
            }, false);
        }
    }

    /// <summary>A figure that is ready in the pools, or null.</summary>
    public Transform? GetCacheRole(long sid, bool isSelf, long skinSid)
    {
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(sid) is not { } card) return null;
        var pool = isSelf ? Def.Pool_Battle_Attacker_Role : Def.Pool_Battle_Defender_Role;
        var figure = FPoolManager.Instance.GetObjectFromPool(card.BattleModelPathLow[FindSkin(card, skinSid)], pool);
        return figure == null ? null : figure.Transform;
    }

    /// <summary>The line-up screen hands its figures over.</summary>
    public void SetRolePool(Node? roleParent)
    {
        if (roleParent != null) luaRoleParent = roleParent.Transform;
    }

    public void LuaCallCsCacheRes() { }

    /// <summary>1 for the first skin of the card, 0 for its plain look.</summary>
    internal static int FindSkin(card_cfg card, long skinSid) => Array.IndexOf(card.skin, skinSid) + 1;

    private static string LastName(string path) => path[(path.LastIndexOf('/') + 1)..];

    private static void Cache(AsyncCombiner combiner, string path, string pool, Action<Transform?>? cached = null)
    {
        var handle = combiner.CreateAsyncHandle();
        FPoolManager.Instance.CacheObjToPool(path, instance =>
        {
            cached?.Invoke(instance);
            handle.Finish();
        }, pool, true, 1);
    }

    private static void CacheNextRes(AsyncCombiner combiner, CacheEntity entity)
    {
        var isDefender = entity.TeamType == ETeamType.Defender;
        var isRole = entity.Path.StartsWith(RolesFolder, StringComparison.OrdinalIgnoreCase);
        Cache(combiner, entity.Path, (isRole, isDefender) switch
        {
            (true, true) => Def.Pool_Battle_Defender_Role,
            (true, false) => Def.Pool_Battle_Attacker_Role,
            (false, true) => Def.Pool_Battle_Defender_Effect,
            _ => Def.Pool_Battle_Attacker_Effect,
        });
    }

    private static void Trim(List<CacheEntity> wanted)
    {
        var attackers = wanted.Where(static entity => entity.TeamType == ETeamType.Attacker).Select(static entity => entity.Path).Distinct().ToList();
        var defenders = wanted.Where(static entity => entity.TeamType != ETeamType.Attacker).Select(static entity => entity.Path).Distinct().ToList();
        FPoolManager.Instance.DestroyObjExcept(attackers, Def.Pool_Battle_Attacker_Role);
        FPoolManager.Instance.DestroyObjExcept(defenders, Def.Pool_Battle_Defender_Role);
        FPoolManager.Instance.DestroyObjExcept(attackers, Def.Pool_Battle_Attacker_Effect);
    }

    private void CacheBattleScene(AsyncCombiner combiner)
    {
        isStageCached = false;
        if (!IsStageOwner || SceneTemplate != null || Scene?.Cfg is not { ScenePath: { Length: > 0 } path }) return;
        if (luaRoleParent != null && luaRoleParent.Find(LastName(path)) is { } stage)
        {
            stage.SetParent(SceneRoot.Transform, keepWorld: false);
            SceneTemplate = stage.Node;
        }
        else Cache(combiner, path, Def.Pool_Battle_Scene, stage => isStageCached = stage != null);
    }

    private void AddFighter(List<CacheEntity> wanted, Fighter? fighter)
    {
        if (fighter?.Data?.Cfg is not { } row) return;
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(row.CardID) is not { } card)
        {
            Log.Error($"[BattleManager]CacheBattleRes Have no card id {row.CardID}");
            return;
        }
        SetSkinIndex(fighter, card);
        AddFigures(wanted, card, fighter.SkinIndex, fighter.TeamType);
    }

    private void AddFigures(List<CacheEntity> wanted, card_cfg card, int skin, ETeamType side)
    {
        var model = card.BattleModelPathLow[skin];
        if (luaRoleParent == null || luaRoleParent.Find(LastName(model)) == null) wanted.Add(new(model, side));
        if (skin < card.TransModelPath.Length && card.TransModelPath[skin].Length > 0) wanted.Add(new(card.TransModelPath[skin], side));
        if (card.EntranceEffPath.Length > 0) wanted.Add(new(card.EntranceEffPath, side));
    }

    /// <summary>The teams that come later; the first is in the world already.</summary>
    private void CacheMultiple(List<CacheEntity> wanted, TeamData? team)
    {
        foreach (var entry in (team?.fight_team ?? []).Skip(1).SelectMany(static later => later.fights))
        {
            var row = ConfigManager.Instance.GetConfigFromDic<monster_cfg>(entry.monster_sid != 0 ? entry.monster_sid : entry.sid);
            if (row is null || ConfigManager.Instance.GetConfigFromDic<card_cfg>(row.CardID) is not { } card) continue;
            AddFigures(wanted, card, FindSkin(card, entry.skin_id), team!.TeamType); // without a team there are no entries
        }
    }

    private static void LoadBattleFightRes(List<CacheEntity> wanted, BattleScene scene)
    {
        foreach (var team in scene.Battle.AllTeams)
        {
            if (team is null) continue;
            if (team.TeamFighter is { Data: { } data } own) new EffectWalk(wanted, own).AddSkills(data.Skills1, true);
            foreach (var fighter in team.AllFighters ?? [])
            {
                if (fighter?.Data is null) continue;
                var walk = new EffectWalk(wanted, fighter);
                walk.AddSkills(fighter.Data.Skills1, true);
                walk.AddSkills(fighter.Data.Skills2, false);
            }
        }
    }

    /// <summary>Follows one fighter's skills to everything that they show.</summary>
    private readonly struct EffectWalk(List<CacheEntity> wanted, Fighter fighter)
    {
        /// <summary>A missile may lead back to itself.</summary>
        private readonly HashSet<long> missiles = [];

        public void AddSkills(IEnumerable<SkillData?>? skills, bool withSummons)
        {
            foreach (var skill in skills ?? [])
            {
                if (skill?.EventFrame is not { } timeline) continue;
                foreach (var hit in timeline.Where(static group => group?.Datas is not null).SelectMany(static group => group.Datas!).Where(static data => data is not null).Select(static data => data.Hit))
                {
                    AddEffects(hit.TargetEffects);
                    foreach (var rows in hit.Missle ?? []) AddMissiles(rows);
                    foreach (var summon in withSummons ? hit.Summon ?? [] : [])
                    {
                        AddViews(summon?.EntranceEffPath);
                        AddViews(summon?.ExitEffPath);
                    }
                }
                AddViews(skill.Cfg?.AI?.ViewCfg);
            }
        }

        private void AddEffects(battle_effect_cfg?[][]? groups)
        {
            foreach (var effect in (groups ?? []).SelectMany(static group => group ?? []))
            {
                if (effect is null || !CacheBattleEffectsLoaded.TryAdd(effect.id, true)) continue;
                foreach (var views in effect.ViewCfg) AddViews(views);
                AddEffects(effect.Effects);
            }
        }

        private void AddMissiles(missle_cfg?[]? rows)
        {
            foreach (var missile in rows ?? [])
            {
                if (missile is null || !missiles.Add(missile.id)) continue;
                AddEffects(missile.TargetEffects);
                AddEffects(missile.EndTargetEffects);
                foreach (var views in missile.ViewCfg) AddViews(views);
                AddMissiles(missile.EndMissle);
            }
        }

        private void AddViews(long[]? views)
        {
            foreach (var id in views ?? [])
            {
                if (ConfigManager.Instance.GetConfigFromDic<base_effect_view_cfg>(id) is not { ViewType: not BaseEffectViewDef.EffEmission } row) continue;
                var path = row.PathOf(fighter.SkinIndex);
                if (path.Length == 0 || CacheBattleEffectsPathLoaded.Contains(path)) continue;
                CacheBattleEffectsPathLoaded.Add(path);
                wanted.Add(new(path, fighter.TeamType));
            }
        }
    }
}
