namespace Engine.Loop;

/// <summary>Who is called in which phase.</summary>
internal static class FrameHooks
{
    public static readonly HookList<FixedStepCall> FixedStep = new();
    public static readonly HookList<UpdateCall> Update = new();
    public static readonly HookList<LateUpdateCall> LateUpdate = new();

    private static List<Component> starting = [];
    private static List<Component> nowStarting = [];
    private static int lastTicket;

    public static int Join(Component component)
    {
        var ticket = ++lastTicket;
        var hooks = component.Class;
        if (hooks.NeedsStart && !component.IsStarted) starting.Add(component);
        if (hooks.HasFixedStep) FixedStep.Join(component, ticket);
        if (hooks.HasUpdate) Update.Join(component, ticket);
        if (hooks.HasLateUpdate) LateUpdate.Join(component, ticket);
        return ticket;
    }

    public static void Leave(Component component)
    {
        var hooks = component.Class;
        if (hooks.HasFixedStep) FixedStep.Leave();
        if (hooks.HasUpdate) Update.Leave();
        if (hooks.HasLateUpdate) LateUpdate.Leave();
    }

    /// <summary>Starts who is due now; whom these add waits for the next pass.</summary>
    public static void StartPass()
    {
        if (starting.Count == 0) return;
        (starting, nowStarting) = (nowStarting, starting);
        foreach (var component in nowStarting) component.Start();
        nowStarting.Clear();
    }

    public static void Clear()
    {
        starting.Clear();
        nowStarting.Clear();
        FixedStep.Clear();
        Update.Clear();
        LateUpdate.Clear();
    }
}
