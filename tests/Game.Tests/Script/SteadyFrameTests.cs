using Game.Script;
using Game.Script.Input;

namespace Game.Tests.Script;

public sealed class SteadyFrameTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void NothingIsAllocatedWhileAScreenStands()
    {
        world.Add("GameMain", """
            GameMain = { Start = function() end, Stop = function() end }
            function Update(delta, real) if moved then moved:SetLocalPosition(1, 2, 3) end end
            function LateUpdate() end
            function FixedUpdate(step) end
            """);
        world.Host.Startup();
        world.Globals.Set("moved", new Node("moved"));
        world.Canvas.Node.Get<GraphicRaycaster>()!.DestroyNow();
        var raycaster = world.Canvas.Node.Add<LumoGraphicRaycaster>();
        for (var i = 0; i < 1000; i++) EventTriggerListener.Get(world.Place<Image>("sign", i, 100, 100, 100).Node);
        world.Input.Move(500, 150);
        world.RunFrames(60);

        Assert.Equal(0, Allocations.Least(() => world.RunFrames(30)));

        var hits = new List<RaycastResult>(4);
        var pointer = new PointerEvent { Position = new(500, 150) };
        raycaster.Raycast(pointer, hits);
        hits.Clear();
        Assert.Equal(0, Allocations.Least(() => raycaster.Raycast(pointer, hits)));

        QVEventLuaHelper.HostDispatchEventToLuaHandler = static (_, _) => throw new InvalidOperationException("nobody asked for it");
        QVEventLuaHelper.AddLuaCallEvent("Elsewhere");
        Enum key = BattleDef.EBattleState.StartFight;
        object[] values = [1];
        QVEventLuaHelper.DispatchEventToLua(key, values);
        Assert.Equal(0, Allocations.Least(() => QVEventLuaHelper.DispatchEventToLua(key, values)));
        QVEventLuaHelper.EnumName.Clear();
        QVEventLuaHelper.HostDispatchEventToLuaHandler = null;
    }
}
