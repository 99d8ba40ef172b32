namespace Game.Script;

/// <summary>Starts the scripts when its scene starts.</summary>
[OwnContentOnly]
public sealed class GameMain : Component
{
    protected override void OnStart() => LuaManager.Instance.Startup();
}
