using static BattleDef;

// Builds the timeline of a skill for one fighter: lengths take the fighter's scale, degrees become radians.
public static partial class BattleUtils
{
    /// <summary>The end of time: a frame with a negative delay is never reached.</summary>
    private const double Never = 9.223372036854775808e18;

    /// <param name="scene">The battle, whose fighters share the end missiles of a row.</param>
    public static void SetTrigger(battle_trigger_cfg cfg, TriggerDatas t, double globalScale, BattleScene? scene = null)
    {
        var frames = cfg.TriggerData;
        t.Datas = new TriggerData[frames.Length];
        t.AddMpTriggerIndex = (int)cfg.AddMpTriggerIndex;
        t.ConditionPassFlag = new int[frames.Length];
        t.CycledIndexList = [];
        for (var i = 0; i < frames.Length; i++) t.Datas[i] = MakeFrame(frames[i] ?? new battle_trigger_data_cfg(), globalScale, scene);
        if (frames is [{ } first, ..]) t.StaticTime = first.StaticTime;
    }

    /// <summary>Makes a fighter's missiles. An unknown row is logged and leaves its place empty.</summary>
    public static void SetMissles(missle_cfg?[] rows, missle_cfg?[] missles, double globalScale, BattleScene? scene = null)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            missles[i] = null;
            if (rows[i] is not { } row) Log.Error($"[BattleUtils]SetMissles a group of missiles has no row at {i}");
            else if (rows[0] is { id: not 0 }) missles[i] = CreateMissleCfg(row, globalScale, scene);
        }
    }

    public static missle_cfg CreateMissleCfg(missle_cfg row, double globalScale, BattleScene? scene) =>
        new(row, globalScale, CreateEffectCfgs(row.EndTargetEffects), CreateEffectCfgs(row.TargetEffects), EndMisslesOf(row, globalScale, scene));

    /// <summary>End missiles keep the scale of the first fighter of the battle that has them.</summary>
    private static missle_cfg?[] EndMisslesOf(missle_cfg row, double globalScale, BattleScene? scene)
    {
        if (row.EndMissle.Length == 0) return [];
        if (scene?.EndMissles.TryGetValue(row, out var made) == true) return made;

        made = new missle_cfg?[row.EndMissle.Length];
        SetMissles(row.EndMissle, made, globalScale, scene);
        scene?.EndMissles.Add(row, made);
        return made;
    }

    private static TriggerData MakeFrame(battle_trigger_data_cfg row, double globalScale, BattleScene? scene)
    {
        var frame = new TriggerData
        {
            id = row.id,
            Delay = Less(row.Delay, 0) ? Never : row.Delay,
            ReadingBar = row.ReadingBar,
            IsSkillOver = row.IsSkillOver,
            LastTime = row.LastTime,
            AttackRange = row.AttackRange,
            ReferencePoint = row.ReferencePoint,
            IsLookAtTarget = row.IsLookAtTarget,
            TriggerProp = row.TriggerProp,
            AttackR = BattleScene.Fixed(row.AttackR * globalScale),
            AttackWidth = BattleScene.Fixed(row.AttackWidth * globalScale),
            AttackHeight = BattleScene.Fixed(row.AttackHeight * globalScale),
            RelativePosition = BattleScene.Fixed(row.RelativePosition * globalScale),
            AttackAngel = row.AttackAngel * Erla2Arc,
            RelativeAngle = row.RelativeAngle * Erla2Arc,
            CycleTriggerData = [.. row.CycleTriggerData],
            Hit = new HitData
            {
                TargetTypes = row.TriggerTargets,
                TargetParams = row.TargetParams,
                TargetCondition = row.TargetCondition,
                SelfSort = row.SelfSort,
                XorTargetTypes = row.XorTriggerTargets,
                XorTargetParams = row.XorTargetParams,
                XorTargetCondition = row.XorTargetCondition,
                TargetEffects = Array.ConvertAll(row.TargetEffects, MakeEffects),
                Missle = Array.ConvertAll(row.Missle, group => MakeMissles(group, globalScale, scene)),
                Summon = Array.ConvertAll(row.Summon, summon => summon ?? new summon_cfg()),
            },
        };
        SkillData.CreateAIConditions(ref frame.Conditions, row.Conditions);
        return frame;
    }

    /// <summary>A group whose first row is missing counts as empty.</summary>
    private static battle_effect_cfg?[] MakeEffects(battle_effect_cfg?[] group)
    {
        if (group is not [{ id: not 0 }, ..]) return [];
        var effects = new battle_effect_cfg?[group.Length];
        CreateEffectCfg(effects, group);
        return effects;
    }

    private static missle_cfg?[] MakeMissles(missle_cfg?[] group, double globalScale, BattleScene? scene)
    {
        if (group is not [{ id: not 0 }, ..]) return [];
        var missiles = new missle_cfg?[group.Length];
        SetMissles(group, missiles, globalScale, scene);
        return missiles;
    }
}
