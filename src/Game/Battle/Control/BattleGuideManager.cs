/*
 * Turns battle events into calls to the scripts. AddBattleEvent subscribes to the scene, its
 * battle and the fighters present; the handlers reduce each event to a type and three numbers,
 * which TryDoGuide puts into a Lua table for CallLuaCSTryDoGuide. The readiness of joint skills is
 * polled instead, by OnUpdate. Some handlers also start custom guide steps for certain stages and
 * heroes, or make a fighter immune in one room, which needs SetRoomId to have been called before.
 */
using static BattleDef;

/// <summary>
/// Tells the scripts' lessons what happens in a battle, and does for them what only the battle can do: hide heroes and bring
/// them back, fill skill points, let an enemy cast, lead a drag.
/// </summary>
public sealed partial class BattleGuideManager
{
    private const double Whole = 10000;
    /// <summary>
    /// The limit is an amount of HP, not a share, and is itself included: 699 counts, 700 does not.
    /// </summary>
    private const long ImmuneRoom = 501000130, ImmuneBelow = 699;

    /// <summary>Receives each moment of a battle.</summary>
    public static CallBack<LuaTable, CallBack?>? CallLuaCSTryDoGuide;

    /// <summary>Receives where a guided drag begins and ends on the screen.</summary>
    public static CallBack<LuaTable, CallBack?>? CallLuaCSJointScreenPos;

    /// <summary>
    /// Holds for each skill Sid whether it was ready at the last look, so that readiness is told
    /// once and not every frame.
    /// </summary>
    private readonly Dictionary<long, bool> dicAttackerHasSendJoint = [], dicDefenderHasSendJoint = [];
    private readonly Subscriptions heard = new();
    private long roomId;

    public enum BattleGuideType
    {
        OnStartFight = 21, OnEndFight = 22, OnMpChange = 23, OnAttackerSpChange = 24, OnDefenderSpChange = 25, OnHPChange = 26,
        OnSkillStart = 27, OnGhostSkillEnd = 29,
    }

    private static BattleScene? World => BattleManager.IsBattleRun ? BattleManager.Inst.Scene : null;

    public void SetRoomId(long id) => roomId = id;

    public void TryDoGuide(BattleGuideType type, long arg1, long arg2, long arg3)
    {
        // OnEndFight passes even when the battle no longer runs; every other type is dropped then.
        // The table made below is disposed on return, so the receiver must read it during the
        // call.
        if (World is not { } world || (type != BattleGuideType.OnEndFight && !world.Battle.IsRunnig) || CallLuaCSTryDoGuide is null) return;
        using var table = LuaManager.Instance.CreateNewTable();
        table.Set("battleGuideType", (int)type);
        table.Set("frame", (long)world.Frame);
        table.Set("arg1", arg1);
        table.Set("arg2", arg2);
        table.Set("arg3", arg3);
        CallLuaCSTryDoGuide(table, null);
    }

    /// <summary>Fighters who join later are not heard.</summary>
    public void AddBattleEvent()
    {
        // Ends earlier subscriptions first, so a second call does not make each event arrive
        // twice.
        RemoveBattleEvent();
        if (World is not { } scene) return;
        heard.Add(scene.Battle, EBattleStateView.StartFight, OnStartFight);
        heard.Add(scene, EBattleStateView.EndFight, OnEndFight);
        heard.Add<ObjectCreation>(scene, ESceneObjectViewEvent.SceneObjectCreate, OnSceneObjectCreate);
        foreach (var fighter in scene.Battle.AllFighters)
        {
            heard.Add<MpChange>(fighter, ETeamEvent.ChangeMp, OnMpChange);
            heard.Add<PropChange>(fighter, ESceneObjectViewEvent.Prop, OnPropChange);
            heard.Add<CastStart>(fighter, ESceneObjectViewEvent.SkillStart, OnSkillStart);
            heard.Add<FighterSkill>(fighter, ESceneObjectViewEvent.PassiveSkillEnd, OnPassiveSkillEnd);
        }
    }

    public void RemoveBattleEvent() => heard.End();

    /// <summary>The same lesson from its beginning, for a battle that starts over.</summary>
    public BattleGuideManager StartOver()
    {
        RemoveBattleEvent();
        // The new object starts with empty ready marks, so skills that are ready get reported
        // again. The caller must go on with the returned object, since this one no longer hears
        // events.
        var lesson = new BattleGuideManager { roomId = roomId };
        lesson.AddBattleEvent();
        return lesson;
    }

    /// <summary>After every battle frame: has a joint skill become ready?</summary>
    public void OnUpdate()
    {
        UpdateAttackerJointSkill(ETeamType.Attacker, dicAttackerHasSendJoint, BattleGuideType.OnAttackerSpChange);
        UpdateAttackerJointSkill(ETeamType.Defender, dicDefenderHasSendJoint, BattleGuideType.OnDefenderSpChange);
    }

    /// <summary>
    /// Gives zeros for a fighter without data or a config row, so a report still goes out.
    /// </summary>
    private static (long Monster, long Card) IdsOf(Fighter fighter) => fighter.Data?.Cfg is { } row ? (row.id, row.CardID) : (0, 0);

    private void Report(BattleGuideType type, Fighter fighter, long value)
    {
        var (monster, card) = IdsOf(fighter);
        TryDoGuide(type, monster, card, value);
    }

    private void UpdateAttackerJointSkill(ETeamType side, Dictionary<long, bool> told, BattleGuideType type)
    {
        foreach (var skill in World?.Battle.GetTeamData(side)?.TeamFighter?.Data?.Skills1 ?? [])
        {
            if (skill is not { SkillPos: ESkillType.GhostSkill }) continue;
            // With a SkillCD of 10, a RunningTime of 9 stores false, 10 reports once and stores
            // true, and later frames stay silent until the time falls below 10 again.
            var isReady = skill.RunningTime >= skill.SkillCD;
            if (isReady && !told.GetValueOrDefault(skill.Sid)) TryDoGuide(type, skill.Sid, 0, 0);
            told[skill.Sid] = isReady;
        }
    }

    private void OnStartFight()
    {
        // The scripts hear of the start before the custom steps begin. At most one stage step is
        // chosen, but both hero checks run on their own.
        TryDoGuide(BattleGuideType.OnStartFight, 0, 0, 0);
        if (World?.Sid == monsterGroupId_1_1) DoCustomGuide(HideJointSkills);
        else if (World?.Sid == monsterGroupIdAfk1_6) DoCustomGuide(PresetCoolDowns);
        if (Find(heroAIdXuZhang) is not null) DoCustomGuide(HideFirstCard);
        if (Find(heroBIdXuZhang) is not null) DoCustomGuide(HideSecondCard);
    }

    /// <summary>
    /// The first argument is 1 for a win of the army and 0 for every other outcome.
    /// </summary>
    private void OnEndFight() => TryDoGuide(BattleGuideType.OnEndFight, World?.GameOverState == (int)GameState.ArmyWin ? 1 : 0, 0, 0);

    private void OnSceneObjectCreate(ObjectCreation creation)
    {
        if (creation.Object is not Fighter { Data.Cfg.id: var monster }) return;
        if (monster == heroAIdXuZhang) DoCustomGuide(HideFirstHero);
        else if (monster == heroBIdXuZhang) DoCustomGuide(HideSecondHero);
    }

    private void OnMpChange(MpChange change)
    {
        // Sends the share in ten-thousandths, cut to a whole number: 250 of 1000 MP gives 2500.
        // The check on MaxMp keeps the division from zero.
        if (change.Fighter is { MaxMp: > 0 } fighter) Report(BattleGuideType.OnMpChange, fighter, (long)(fighter.Mp * Whole / fighter.MaxMp));
    }

    private void OnPropChange(PropChange change)
    {
        if (change is not { Prop: EFightProp.Hp, Fighter: { Data: { } data } fighter } || data[EFightProp.MaxHp] <= 0) return;
        Report(BattleGuideType.OnHPChange, fighter, (long)(data[EFightProp.Hp] * Whole / data[EFightProp.MaxHp]));
        // Runs after the report, on the HP that the change has left. The room, the limit and one
        // of the four ids must all match.
        if (roomId == ImmuneRoom && data[EFightProp.Hp] <= ImmuneBelow && IdsOf(fighter).Monster is summonerAIdXuZhang or heroAIdXuZhang or summonerBIdXuZhang or heroBIdXuZhang)
            fighter.AddState(EFightState.DamageImmune);
    }

    private void OnSkillStart(CastStart start)
    {
        if (start.Cast is { BindSceneObject: Fighter fighter, Data.Cfg: { } skill }) Report(BattleGuideType.OnSkillStart, fighter, skill.id);
    }

    private void OnPassiveSkillEnd(FighterSkill cast)
    {
        // Passive skills in other positions end without a report.
        if (cast is { Fighter: Fighter fighter, Skill: { SkillPos: ESkillType.GhostSkill, Cfg: { } skill } }) Report(BattleGuideType.OnGhostSkillEnd, fighter, skill.id);
    }
}
