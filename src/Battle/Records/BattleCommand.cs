using static BattleDef;

/// <summary>
/// The commands of one battle by frame, and the record of those that came from the player. The record runs again with the
/// same argument as the same battle.
/// </summary>
public sealed partial class BattleCommand(BattleScene scene)
{
    /// <summary>The player's commands, live or from a record.</summary>
    private readonly Dictionary<uint, List<BattleCommandHandler>> ExternalActions = [];

    /// <summary>What the battle tells itself to do. It comes after the player's commands: a record is queued before these are given.</summary>
    private readonly Dictionary<uint, List<BattleCommandHandler>> ownActions = [];

    private readonly List<BattleCommandHandler> PlayerAllAction = [];
    private byte[]? cmdData;

    public BattleScene Scene { get; } = scene;

    /// <summary>Debug texts of the commands by frame.</summary>
    public Dictionary<uint, List<string>> LogDic { get; } = [];

    /// <summary>Queues a command some frames ahead; the player's commands are recorded.</summary>
    public void PushCmd(BattleCommandHandler cmdHandler, uint afterFrame, bool isPlayer)
    {
        MarkOrigin(cmdHandler);
        Scene.DispatchEvent(EBattleStateView.CmdBegin, cmdHandler);
        PushFrameEvent(cmdHandler, Scene.Frame + afterFrame, isPlayer);
    }

    /// <summary>A frame that has already run takes no more commands.</summary>
    public void PushFrameEvent(BattleCommandHandler cmdHandler, uint frame, bool isPlayer)
    {
        if (frame <= Scene.Frame) return;

        cmdHandler.SetFrame(frame);
        ListOf(isPlayer ? ExternalActions : ownActions, frame).Add(cmdHandler);
        if (isPlayer) PlayerAllAction.Add(cmdHandler);
        if (!DebugLog) return;

        var text = cmdHandler.Serialize();
        var texts = ListOf(LogDic, frame);
        if (!texts.Contains(text)) texts.Add(text);
    }

    /// <summary>Runs the commands of the current frame.</summary>
    public void OnUpdate()
    {
        if (ExternalActions.TryGetValue(Scene.Frame, out var orders))
        {
            foreach (var order in orders)
                MarkOrigin(order); // those of a record were never pushed
            Run(orders);
            ExternalActions.Remove(Scene.Frame);
        }
        if (!ownActions.TryGetValue(Scene.Frame, out var commands)) return;
        Run(commands);
        ownActions.Remove(Scene.Frame);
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
        ClearQueue();
        PlayerAllAction.Clear();
        LogDic.Clear();
        cmdData = null;
    }

    private void ClearQueue()
    {
        ExternalActions.Clear();
        ownActions.Clear();
    }

    /// <summary>One command may add others to its frame.</summary>
    private void Run(List<BattleCommandHandler> commands)
    {
        for (var i = 0; i < commands.Count; i++) commands[i].Do(Scene);
    }

    /// <summary>Remembers where a caster stands when its order is given.</summary>
    private void MarkOrigin(BattleCommandHandler command)
    {
        if (command is UseSkillCmd cast && Scene.GetSceneObject(cast.ExecutorUid) is { } caster) caster.OrginPos = caster.Trans.Pos;
    }

    private static List<T> ListOf<T>(Dictionary<uint, List<T>> lists, uint frame)
    {
        if (!lists.TryGetValue(frame, out var list)) lists.Add(frame, list = []);
        return list;
    }
}
