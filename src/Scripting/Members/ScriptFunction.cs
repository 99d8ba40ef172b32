namespace Scripting.Members;

/// <summary>What runs when a script calls into C#. Takes its arguments from the stack and gives the number of results on it.</summary>
internal abstract class ScriptFunction
{
    /// <summary>"AudioManager.PlaySound", put before the message of an exception; null adds nothing.</summary>
    public virtual string? Name => null;

    public abstract int Call(LuaRuntime lua, nint state);

    /// <summary>After a failure: which argument is nil although an object is needed.</summary>
    public virtual string? FindNil(LuaRuntime lua, nint state) => null;
}

internal sealed class ToolFunction(Func<LuaRuntime, nint, int> call) : ScriptFunction
{
    public override int Call(LuaRuntime lua, nint state) => call(lua, state);
}
