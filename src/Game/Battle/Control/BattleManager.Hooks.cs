// The screens around a battle are scripts. They install these hooks; one that is missing keeps its feature silent.
public sealed partial class BattleManager
{
    private const int NoValidTargetText = 2;
    private const long Million = 1_000_000, Thousand = 1_000, HundredMillion = 100_000_000;

    /// <summary>1 when everything is loaded.</summary>
    public static CallBack<float>? CallLuaProgress;

    public static CallBack<LuaTable, CallBack?>? CallLuaStartTestFight;
    public static CallBack<LuaTable, CallBack?>? CallLuaFightBoutStart;
    public static CallBack<LuaTable, CallBack?>? CallLuaFightBoutEnd;
    public static CallBack<LuaTable, CallBack?>? CallLuaFightResult;

    /// <summary>The scripts must call back when they are done with the battle.</summary>
    public static CallBack<LuaTable, CallBack?>? CallLuaFightAllEnd;

    public static CallBack<LuaTable, CallBack?>? CallLuaCSPutInPool;
    public static CallBack? CallLuaCSBattleExitClick;
    public static CallBack? CallLuaCSBattleReopenClick;
    public static CallBack? CallLuaCSBattleSettingClick;
    public static CallBack<LuaTable>? CallLuaCSBattleAudio;
    public static CallBack<LuaTable>? CallLuaCSBattleStopAudio;
    public static CallBack<LuaTable>? CallLuaCSBattleChangePitchSound;
    public static CallBack<LuaTable>? CallLuaCSBattleOpenEmbattleShackleWindow;
    public static CallBack<LuaTable>? CallLuaCSBattleShowAllTips;
    public static CallBack<LuaTable>? CallLuaFunctionOpen;
    public static CallBack<LuaTable>? CallLuaShowFunctionOpenTips;

    /// <summary>The scripts bring a fighter's figure.</summary>
    public static CallBack<LuaTable>? CallLuaGetBattleRole;

    public static CallBack? CallLuaCSBattleAudience;

    /// <summary>A text in the middle of the screen.</summary>
    public void ShowLuaAllTips(string str) => Tell(CallLuaCSBattleShowAllTips, table => table.Set("content", str));

    public void PlayLuaSound(long sid, float speed) => TellSound(CallLuaCSBattleAudio, sid, speed);

    public void StopLuaSound(long sid) => Tell(CallLuaCSBattleStopAudio, table => table.Set("sid", sid));

    public void ChangePitchSound(long sid, float speed) => TellSound(CallLuaCSBattleChangePitchSound, sid, speed);

    public void OpenEmbattleShackleWindow(long eleID, long goldID) => Tell(CallLuaCSBattleOpenEmbattleShackleWindow, table =>
    {
        table.Set("isOpen", 1L);
        table.Set("eleID", eleID);
        table.Set("goldID", (float)goldID);
    });

    public void CloseEmbattleShackleWindow() => Tell(CallLuaCSBattleOpenEmbattleShackleWindow, static table => table.Set("isOpen", 0L));

    public void GetBattleRole(string path, string poolName, Transform parent, CallBack<Transform?> callback) => Tell(CallLuaGetBattleRole, table =>
    {
        table.Set("path", path);
        table.Set("poolName", poolName);
        table.Set("parent", parent);
        table.Set("callback", callback);
    });

    public void ExitBtnClick()
    {
        CallLuaCSBattleExitClick?.Invoke();
        CommonEffect.Instance.SetGhostFadeState(false);
    }

    public void ReopenBtnClick()
    {
        if (BattleResManager.IsCustomScenePool && SceneTemplate != null) FPoolManager.Instance.PutInPool(SceneTemplate, Def.Pool_Battle_Scene, true);
        CallLuaCSBattleReopenClick?.Invoke();
    }

    public void AutoSettingBtnClick() => CallLuaCSBattleSettingClick?.Invoke();

    /// <summary>Short, for the damage of bosses.</summary>
    public string NumberToUnitWord(long num) => num switch
    {
        > HundredMillion => $"{num / Million}M",
        >= Million => $"{num / Thousand}K",
        _ => num.ToString(),
    };

    private void OnShowLuaAllTips() => ShowLuaAllTips(GameUtility.GetLanguageString(NoValidTargetText));

    private static void TellSound(CallBack<LuaTable>? hook, long sid, float speed) => Tell(hook, table =>
    {
        table.Set("sid", sid);
        table.Set("speed", speed);
    });

    private static void Tell(CallBack<LuaTable>? hook, Action<LuaTable> fill)
    {
        if (hook is null) return;
        using var table = LuaManager.Instance.CreateNewTable();
        fill(table);
        Try(() => hook(table));
    }

    private static void Tell(CallBack<LuaTable, CallBack?>? hook, CallBack? done, Action<LuaTable> fill)
    {
        if (hook is null) return;
        using var table = LuaManager.Instance.CreateNewTable();
        fill(table);
        Try(() => hook(table, done));
    }

    /// <summary>The fault of a script ends its own call and nothing else.</summary>
    private static void Try(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception fault)
        {
            Log.Error(fault, "[BattleManager]a hook of the scripts failed");
        }
    }

    /// <summary>The first result of a global function of the scripts; nothing when there is none.</summary>
    internal static T? Ask<T>(string function)
    {
        using var found = LuaManager.Instance.GetLuaEnv()?.Globals.GetPath<LuaFunction>(function);
        return found?.Call() is [T answer, ..] ? answer : default;
    }

    private static long ReadPlayerUid() => LuaManager.Instance.GetLuaEnv()?.Globals.GetPath<long>("PlayerModel.Instance.role_uid") ?? 0;
}
