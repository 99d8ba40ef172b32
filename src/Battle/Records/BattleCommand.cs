using static BattleDef;

/// <summary>
/// The commands of one battle by frame, and the record of those that came from the player. The record runs again with the
/// same argument as the same battle.
/// </summary>
public sealed partial class BattleCommand(BattleScene scene)
{
    private readonly Dictionary<uint, List<BattleCommandHandler>> ExternalActions = [];
    private readonly List<BattleCommandHandler> PlayerAllAction = [];
    private byte[]? cmdData;

    public BattleScene Scene { get; } = scene;

    /// <summary>Debug texts of the commands by frame.</summary>
    public Dictionary<uint, List<string>> LogDic { get; } = [];

    /// <summary>Queues a command some frames ahead; the player's commands are recorded.</summary>
    public void PushCmd(BattleCommandHandler cmdHandler, uint afterFrame, bool isPlayer)
    {
        if (cmdHandler is UseSkillCmd cast && Scene.GetSceneObject(cast.ExecutorUid) is { } caster)
            caster.OrginPos = caster.Trans.Pos;
        Scene.DispatchEvent(EBattleStateView.CmdBegin, cmdHandler);
        PushFrameEvent(cmdHandler, Scene.Frame + afterFrame, isPlayer);
    }

    /// <summary>A frame that has already run takes no more commands.</summary>
    public void PushFrameEvent(BattleCommandHandler cmdHandler, uint frame, bool isPlayer)
    {
        if (frame <= Scene.Frame)
            return;

        cmdHandler.SetFrame(frame);
        ListOf(ExternalActions, frame).Add(cmdHandler);
        if (isPlayer)
            PlayerAllAction.Add(cmdHandler);
        if (!DebugLog)
            return;

        var text = cmdHandler.Serialize();
        var texts = ListOf(LogDic, frame);
        if (!texts.Contains(text))
            texts.Add(text);
    }

    /// <summary>Runs the commands of the current frame. One of them may add others to it.</summary>
    public void OnUpdate()
    {
        if (!ExternalActions.TryGetValue(Scene.Frame, out var commands))
            return;

        for (var i = 0; i < commands.Count; i++)
            commands[i].Do(Scene);
        ExternalActions.Remove(Scene.Frame);
    }

    public List<BattleCommandHandler> GetPlayerAllAction() => [.. PlayerAllAction];

    public void SetPlayerAllAction(List<BattleCommandHandler> list)
    {
        PlayerAllAction.Clear();
        PlayerAllAction.AddRange(list);
    }

    public byte[]? GetCmdData() => cmdData;

    public void Dispose()
    {
        ExternalActions.Clear();
        PlayerAllAction.Clear();
        LogDic.Clear();
        cmdData = null;
    }

    private static List<T> ListOf<T>(Dictionary<uint, List<T>> lists, uint frame)
    {
        if (!lists.TryGetValue(frame, out var list))
            lists.Add(frame, list = []);
        return list;
    }
}
