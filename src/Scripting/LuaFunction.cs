/*
 * Lets C# code call a script function with a list of arguments and get its results back as an
 * array. The handler has to be pushed before the function, and the frame is closed even if the
 * call or a conversion throws.
 */
using Scripting.Conversion;

namespace Scripting;

public sealed class LuaFunction : LuaReference
{
    internal LuaFunction(LuaRuntime runtime, int reference) : base(runtime, reference) { }

    public object?[] Call(params object?[] arguments)
    {
        var top = Runtime.Begin();
        try
        {
            Runtime.Reserve(arguments.Length);
            Runtime.PushHandler();
            PushSelf(Runtime.State);
            foreach (var argument in arguments) AnyConverter.PushAny(Runtime, Runtime.State, argument);
            Runtime.Call(top, Native.Lua.MultipleResults);
            return Runtime.TakeResults(top);
        }
        finally
        {
            Runtime.End(top);
        }
    }
}
