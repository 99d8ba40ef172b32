using static BattleDef;

/// <summary>
/// Shows on the ground where an aimed skill will land, and marks whom it will meet. Only a picture: the battle decides who
/// is hit.
/// </summary>
public sealed partial class BattleSkillScopeItem : Component
{
    private const long EdgeSizeRow = 25;

    private Node? ef_we_choose, ef_enemy_choose, Army, Enemy;
    private Transform? chooseEffRoot;

    /// <summary>From this size on the single pick measures to the body's edge.</summary>
    private double singleJudgeSize;

    private bool IsInit;

    /// <summary>The caster.</summary>
    public Fighter? BindSceneObject { get; set; }

    private static BattleManager Manager => BattleManager.Inst;

    /// <summary>Once; later calls do nothing.</summary>
    public void SetData()
    {
        if (IsInit) return;
        IsInit = true;
        Transform.LocalScale = Vector3.One;
        BindShapes();
        ef_we_choose = Transform.NodeAt("ef_heji_wofangxuanzhong");
        ef_enemy_choose = Transform.NodeAt("ef_heji_difangxuanzhong");
        chooseEffRoot = Transform.Find("xuanzhongRoot");
        Army = Transform.NodeAt("Army");
        Enemy = Transform.NodeAt("Enemy");
        KeepBright(ef_we_choose);
        KeepBright(ef_enemy_choose);
        Army.Show(false);
        Enemy.Show(false);
        singleJudgeSize = QVUtils.ToDouble(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(EdgeSizeRow)?.Value ?? "");
    }

    /// <summary>One step of aiming.</summary>
    public void SetSkillScope(Fighter? f, Vector3 target, SkillData? skilldata, JointSkillItem? jsk)
    {
        if (jsk == null || skilldata?.Cfg is not { } cfg) return;
        var caster = f?.Trans is { } trans ? QVUtils.ToVector3U(trans.Pos) with { Y = 0 } : default;
        var aim = new Aim(cfg, caster, target, f?.GetScaleRange(skilldata) ?? 1);
        switch (cfg.AttackRange)
        {
            case EAttackRangeType.Circle:
                DrawSkillScopeCircle(aim);
                CircleDetection(aim);
                break;
            case EAttackRangeType.Fan:
                DrawSkillScopeFan(aim);
                FanDetection(aim);
                break;
            case EAttackRangeType.Rect:
                DrawSkillScopeRect(aim);
                RectDetection(aim);
                break;
            case EAttackRangeType.Column:
                DrawSkillScopeColumns(aim);
                ColumnsDetection(aim);
                break;
            case EAttackRangeType.Single:
                SingleDetection(aim);
                break;
            case EAttackRangeType.AllFighter or EAttackRangeType.SummonFighter or EAttackRangeType.NormalFighter:
                NoAreaDetection(aim);
                break;
        }
    }

    /// <summary>The battle starts over: its fighters, and with them the tags, are new.</summary>
    public void ReStart()
    {
        Tags.Clear();
        HideEffect();
    }

    internal static bool IsKind(Fighter fighter, EAttackRangeType kind) => kind switch
    {
        EAttackRangeType.SummonFighter => fighter.UnitType == EUnitType.Summon,
        EAttackRangeType.NormalFighter => fighter.UnitType != EUnitType.Summon,
        _ => true,
    };

    protected override void OnDestroy()
    {
        dicChooseEffect.Clear();
        weChooseEffectList.Clear();
        enemyChooseEffectList.Clear();
        Tags.Clear();
        BindSceneObject = null;
    }

    /// <summary>Seen in the dimmed light of aiming.</summary>
    private static void KeepBright(Node? node)
    {
        if (node != null) CommonEffect.Instance.SetEffectBright(node, true);
    }

    /// <param name="Caster">On the ground.</param>
    /// <param name="Scale">How far the caster's effects stretch the skill's reach.</param>
    private readonly record struct Aim(battle_skill_cfg Skill, Vector3 Caster, Vector3 Target, double Scale)
    {
        /// <summary>Of rectangles and columns, in degrees.</summary>
        public double Turn => Skill.AI?.TriggerData is [{ } first, ..] ? first.RelativeAngle : 0;
    }
}
