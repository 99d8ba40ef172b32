/// <summary>Runs a callback inside the world's order of a frame.</summary>
public sealed class NextFrameDoCmd : BattleCommandHandler
{
    public CallBack? callBack;

    public override void Do(BattleScene scene)
    {
        if (BattleDef.DebugLog) scene.AddFrameLogNew(scene.Frame, $"执行NextFrameDoCmd指令:callBack:{callBack}");
        callBack?.Invoke();
    }
}
