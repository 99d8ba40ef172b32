using ProtoBuf;
using static BattleDef;

// From the fight argument to the first frame. Scripts hand the argument in, call Init, and, when everything is loaded,
// SetBattleStart and ShowBattleTeam.
public sealed partial class BattleManager
{
    private const int FewestAttackers = 5, FirstBout = 1;

    /// <summary>What the present battle begins with, also when it starts over.</summary>
    private Action<BattleScene>? begin;

    /// <summary>What the battle is built from; null before there is one.</summary>
    public i_fight_arg? replyBattleData;

    /// <summary>The number of the request whose answer brings the argument.</summary>
    public int MarkCMD;

    /// <summary>The next answer to this request on such a connection is the fight argument.</summary>
    public void AddLuaNetEvent(int cmd, int sign)
    {
        GameConsole.Info("AddLuaNetEvent");
        replyBattleData = null;
        MarkCMD = cmd;
        ConnectManager.manager().RegisterFight(OnReceiveMsg, sign);
    }

    public void OnReceiveMsg(int cmd, byte[]? data)
    {
        if (cmd != MarkCMD || data is null) return;
        ConnectManager.manager().CancellFight();
        replyBattleData = ProtoUtils.Deserialize<s2c_instance_fight>(data).fight_arg;
    }

    public void StrReceiveMsg(LuaTable table)
    {
        SetArgData(table);
        Log.Debug("######c端接收lua战报成功");
    }

    /// <summary>The argument becomes the last fight, which can be shown again.</summary>
    public void SetArgData(LuaTable? table)
    {
        replyBattleData = table is null ? null : BattlePBUtils.GetFightArgFromLuaTable(new ScriptTable(table));
        if (replyBattleData is { } arg) BattleRecordManager.Inst.MakeRecord(arg, arg.sid);
    }

    /// <summary>A battle against a stage of the tables.</summary>
    public void AddLuaNetMsg(long groupId) =>
        replyBattleData = new i_fight_arg { sid = (uint)groupId, seed = (uint)Clock.RealNow, fight_type = (uint)EBattleType.Normal };

    /// <param name="sids">Attackers, for an argument without any.</param>
    /// <param name="type">A <see cref="BattleType"/>.</param>
    /// <param name="IsLoadScne">The controller brings the stage.</param>
    /// <param name="recordType">Above 0 the last fight is shown again.</param>
    /// <param name="recordTeamNum">Only this pair of teams of it; below 1 all.</param>
    public void Init(long[]? sids, int type, bool IsLoadScne, int recordType, int recordTeamNum, int autoSkillType, string topDescribe, long recordDamage)
    {
        Log.Debug("Battlemanager.Init");
        if (replyBattleData is null)
        {
            Log.Error("战报为空!");
            return;
        }
        if (Scene is { Battle.BattleOver: true }) DropWorld();
        appointAutoSkillType = (EAppointAutoSkillType)autoSkillType;
        IsRecord = recordType > 0;
        IsBegin = false;
        if (IsRecord) PrepareReplay(recordTeamNum);
        PrepareTopBars();
        if (sids?.Length < FewestAttackers) GameConsole.Error("AttackerSid length less than five");
        (TopDescribe, RecordDamage) = (topDescribe, recordDamage);
        IsCreatePlayer = Ask<bool>("GetIsCreateRole");
        this.IsLoadScne = IsLoadScne;
        _battleType = (BattleType)type;

        var arg = replyBattleData;
        if (_battleType == BattleType.AfkDemo) arg.fight_type = (uint)EBattleType.AfkDemo;
        var fightType = (EBattleType)arg.fight_type;
        if (fightType is EBattleType.Normal or EBattleType.NormalStory or EBattleType.Standby14)
        {
            if (Launcher.Inst.IsShowTeach) battleGuideManager = new();
            battleHubBubbleManager = new();
        }
        IsTestBattle = false;
        uid = ReadPlayerUid();
        if (fightType == EBattleType.TryPlay) appointAutoSkillType = EAppointAutoSkillType.All;
        ChooseAuto(fightType);
        HideFloat = IsSet(HideFloatKey + uid);
        RunSpeed = Preferences.GetFloat(SpeedKey + uid);

        Scene = BuildScene(arg, sids) ?? Scene ?? BuildUnknown(arg, sids);
        begin = GiveCommands;
        begin(Scene);
        // what can't be set up is over before anybody could hear of it
        var isOver = Scene.Battle.BattleOver;
        AddEvent(isShown: !isOver);
        statistics = new(Scene);
        statistics.InitCurData(FirstBout);
        if (isOver) OnEndFight();
        else Prepare();
    }

    /// <summary>Binds what shows the battle as a whole.</summary>
    public void SetBattleStart()
    {
        Log.Debug("SetBattleStart");
        if (Scene is null) return;
        NormalView = Node.GetOrAdd<NormalBattleView>();
        NormalView.SetData(Scene);
        FightBoutStart();
    }

    /// <summary>Both sides enter; then the fight begins.</summary>
    public void ShowBattleTeam()
    {
        if (View == null || View.HasEntered) return;
        if (View.UiRoot != null) View.UiRoot.Node.Active = false;
        View.EnterBattleTeam(() =>
        {
            if (View != null && View.UiRoot != null) View.UiRoot.Node.Active = true;
            if (Scene is not { } scene) return;
            scene.Battle.DispatchEvent(EBattleStateView.StartFight);
            scene.Battle.DispatchEvent(EBattleState.StartFight);
            scene.Battle.DispatchEvent(EBattleStateView.ShowExpression, 0);
            if (scene.Frame != 0) Log.Error("还没开始战斗就已经打起来了，帧数:" + scene.Frame);
            IsBegin = true;
            Pause = false;
        });
    }

    /// <summary>Only the defender of a battle between players watches from the right.</summary>
    public void SetObserver(i_fight_arg? arg)
    {
        using var function = LuaManager.Instance.GetLuaEnv()?.Globals.Get<LuaFunction>("GetPlayerUid");
        IsObserverLeft = arg is not null && function?.Call() is [{ } answer, ..] && Convert.ToInt64(answer) is var player
            && ((ulong)player == arg.atk_uid || (ulong)player != arg.def_uid);
    }

    /// <summary>A world for the argument; null when its type names none.</summary>
    private BattleScene? BuildScene(i_fight_arg arg, long[]? sids)
    {
        var type = (EBattleType)arg.fight_type;
        if (type == EBattleType.NormalStory)
            return new(arg.sid, ConfigManager.Instance.GetConfigFromDic<monster_group_cfg>(arg.sid)?.DefaultAttackerSids, null, (uint)EBattleType.None);
        if (arg.attacker_team.Count == 0) return new(arg.sid, sids, null, (uint)(_battleType == BattleType.AfkDemo ? EBattleType.AfkDemo : EBattleType.None));
        return BuildFromTeams(arg, type);
    }

    /// <summary>It ends like any other battle, and the player goes on from there.</summary>
    private static BattleScene BuildUnknown(i_fight_arg arg, long[]? sids)
    {
        var scene = new BattleScene(arg.sid, sids, null, arg.fight_type);
        scene.Battle.Fail($"no world for fight type {arg.fight_type}");
        return scene;
    }

    private BattleScene? BuildFromTeams(i_fight_arg arg, EBattleType type)
    {
        if (IsBattleTypeOne(type)) return new(arg, false);
        if (IsBattleTypeThree(type)) SetObserver(arg);
        else if (!IsBattleTypeTwo(type)) return null;
        return new(arg, true);
    }

    private void PrepareReplay(int teamNum)
    {
        Pause = true;
        if (BattleRecordManager.Inst.GetRecord()?.fightArg is { } last) replyBattleData = teamNum < 1 ? last : OnlyTeams(last, teamNum);
        ClearRes(true);
    }

    private void PrepareTopBars()
    {
        if (TopBarRoot == null) TopBarRoot = AddInterfaceRoot(TopBars);
        for (var i = TopBarRoot.Transform.ChildCount - 1; i >= 0; i--) TopBarRoot.Transform.Child(i).Node.Destroy();
        TopBarRoot.Active = true;
    }

    private static i_fight_arg OnlyTeams(i_fight_arg fight, int number)
    {
        var copy = Serializer.DeepClone(fight);
        Keep(copy.attacker_team);
        Keep(copy.defender_team);
        return copy;

        void Keep(List<i_fight_team> teams)
        {
            if (number > teams.Count) return;
            var team = teams[number - 1];
            team.team_num = 1;
            teams.Clear();
            teams.Add(team);
        }
    }

    private void ChooseAuto(EBattleType type)
    {
        if (IsBattleTypeThree(type) || IsServerAutoPve(type)) isServerAutoBattle = true;
        if (!isServerAutoBattle && !IsRecord && appointAutoSkillType == EAppointAutoSkillType.None) IsAutoBattle = IsSet(AutoKey + uid);
        if (isServerAutoBattle || appointAutoSkillType is EAppointAutoSkillType.All or EAppointAutoSkillType.Master)
        {
            isAutoBattle = true;
            TellAutoBattle();
        }
        CheckAutoJointSkillOpen();
        if (isAutoJointSkillOpen && (isServerAutoBattle || appointAutoSkillType is EAppointAutoSkillType.Ghost or EAppointAutoSkillType.All)) isForceAutoJointSkill = true;
    }

    /// <summary>The recorded commands, or else what the player wants to happen by itself.</summary>
    private void GiveCommands(BattleScene scene)
    {
        if (LoadRecord(scene, replyBattleData?.fight_cmd) && !IsRecord && !isServerAutoBattle) PushAuto(scene);
    }

    /// <summary>A battle whose record can't be read is over.</summary>
    internal static bool LoadRecord(BattleScene scene, byte[]? commands)
    {
        try
        {
            scene.InitCmd(commands);
            return true;
        }
        catch (Exception e)
        {
            scene.Battle.Fail("its commands are no record: " + e.Message);
            return false;
        }
    }

    private void PushAuto(BattleScene scene)
    {
        if (IsAutoBattle) SetAutoMasterSkill(ETeamType.Attacker, true);
        if (isForceAutoJointSkill) scene.Cmd.PushCmd(new SetAutoGhostSkillCmd { TeamType = ETeamType.Attacker, GhostIndex = 0, IsInit = false, IsAuto = 1, Order = 0 }, 1, true);
    }

    /// <param name="isShown">The fighters of the world are seen.</param>
    private void AddEvent(bool isShown = true)
    {
        if (Scene is not { } scene) return;
        if (isShown)
        {
            heard.Add<ObjectCreation>(scene, ESceneObjectViewEvent.SceneObjectCreate, OnSceneObjectCreate);
            heard.Add<SceneObject>(scene, ESceneObjectViewEvent.SceneObjectRemove, OnSceneObjectRemove);
            heard.Add<SceneObject>(scene, ESceneObjectViewEvent.SceneObjectReborn, OnSceneObjectReborn);
            heard.Add<EntryRun>(scene, ESceneObjectViewEvent.AwaitFighterRun, OnAwaitFighterRun);
        }
        heard.Add(scene, EBattleState.ShowLuaAllTips, OnShowLuaAllTips);
        heard.Add(scene, EBattleStateView.WaitNextFight, OnWaitNextFight);
        heard.Add(scene, EBattleStateView.BoutEndWait, OnBoutEndWait);
        heard.Add(scene, EBattleStateView.EndFight, OnEndFight);
        heard.Add(scene, EBattleStateView.SkipBattleNotServerAuto, OnSkipBattleNotServerAuto);
        battleGuideManager?.AddBattleEvent();
        battleHubBubbleManager?.AddBattleEvent();
    }

    private void RemoveEvent()
    {
        battleGuideManager?.RemoveBattleEvent();
        battleHubBubbleManager?.RemoveBattleEvent();
        heard.End();
    }

    /// <summary>Makes the helpers of this battle and loads what it will show.</summary>
    private void Prepare()
    {
        CommonEffect.Instance.ReInit();
        BattleCommonEff = new();
        BattleCommonEff.Init(null);
        StillFrameEffect = new();
        StillFrameEffect.SetData();
        var combiner = new AsyncCombiner();
        CacheBattleRes(combiner, true);
        combiner.AddCompletionCall(OnCacheFinish);
        combiner.RefreshAsyncHandles();
    }
}
