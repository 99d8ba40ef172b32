using Scripting.Conversion;
using Scripting.Native;

namespace Scripting.Members;

/// <summary>Calls the C# delegate that a script function carries as its second upvalue.</summary>
internal sealed class DelegateFunction(Type type) : ScriptFunction
{
    private readonly MethodGroup invoke = new(TypeNames.Of(type), [new Form(type.GetMethod("Invoke")!)]);

    public override string Name => invoke.Name;

    public override int Call(LuaRuntime lua, nint state)
    {
        Lua.Copy(state, Lua.SecondUpvalue);
        Lua.Rotate(state, 1, 1);
        return invoke.Call(lua, state);
    }
}
