namespace Engine.Loop;

internal interface IHookCall
{
    string Name { get; }
    void Call(Component component);
}

internal readonly struct FixedStepCall : IHookCall
{
    public string Name => "OnFixedStep";
    public void Call(Component component) => component.CallFixedStep();
}

internal readonly struct UpdateCall : IHookCall
{
    public string Name => "OnUpdate";
    public void Call(Component component) => component.CallUpdate();
}

internal readonly struct LateUpdateCall : IHookCall
{
    public string Name => "OnLateUpdate";
    public void Call(Component component) => component.CallLateUpdate();
}
