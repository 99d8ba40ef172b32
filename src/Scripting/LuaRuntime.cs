using System.Runtime.InteropServices;
using System.Text;
using Scripting.Native;

namespace Scripting;

/// <summary>One world of scripts. Several may live side by side; each belongs to the thread that made it.</summary>
public sealed partial class LuaRuntime : IDisposable
{
    public const string RootName = "app", ToolsName = "bridge";

    private readonly int thread = Environment.CurrentManagedThreadId;
    private readonly nint main;
    private readonly GCHandle self;
    private int depth;
    private bool isClosed;

    public unsafe LuaRuntime(ScriptTypes types)
    {
        Types = types;
        self = GCHandle.Alloc(this);
        main = State = Lua.NewState();
        *((nint*)main - 1) = GCHandle.ToIntPtr(self); // every coroutine gets a copy of this word
        Lua.SetWarning(main, &Warn, GCHandle.ToIntPtr(self));
        Lua.OpenLibraries(main);
        PrepareKeys();
        PrepareObjects();
        LoadBridge();
        Globals = new LuaTable(this, GlobalReference());
    }

    public LuaTable Globals { get; }

    internal ScriptTypes Types { get; }

    /// <summary>The stack of the coroutine that runs now.</summary>
    internal nint State { get; private set; }

    internal bool IsOver { get; private set; }

    public LuaTable NewTable()
    {
        var top = Begin();
        Lua.NewTable(State, 0, 0);
        var table = new LuaTable(this, Lua.Reference(State, Lua.Registry));
        End(top);
        return table;
    }

    public object?[] Run(string text, string chunkName)
    {
        var top = Begin();
        try
        {
            PushHandler();
            var name = chunkName.StartsWith('@') || chunkName.StartsWith('=') ? chunkName : "@" + chunkName;
            if (Lua.Load(State, Encoding.UTF8.GetBytes(text.TrimStart('\uFEFF')), name) != LuaStatus.Done) throw TakeError();
            Call(top, Lua.MultipleResults);
            return TakeResults(top);
        }
        finally
        {
            End(top);
        }
    }

    /// <summary>Once a frame: lets go of what C# has dropped or destroyed.</summary>
    public void Tick()
    {
        if (IsOver) return;
        ReleaseDropped();
        LetGoOfDestroyed();
    }

    /// <summary>As a Lua literal, for texts put into chunks.</summary>
    public static string Quote(string text)
    {
        var quoted = new StringBuilder(text.Length + 2).Append('"');
        foreach (var c in text)
        {
            if (c is '"' or '\\') quoted.Append('\\').Append(c);
            else if (c < ' ' || c == 127) quoted.Append('\\').Append(((int)c).ToString("D3"));
            else quoted.Append(c);
        }
        return quoted.Append('"').ToString();
    }

    /// <summary>From inside a script the runtime ends when the script has returned.</summary>
    public void Dispose()
    {
        CheckThread();
        IsOver = true;
        if (depth == 0) Close();
    }

    private void Close()
    {
        if (isClosed) return;
        isClosed = true;
        Lua.Close(main);
        self.Free();
        objects = [];
        slots.Clear();
        anchors.Clear();
    }

    private int GlobalReference()
    {
        Lua.Get(main, Lua.Registry, Lua.GlobalsKey);
        return Lua.Reference(main, Lua.Registry);
    }

    private void CheckThread()
    {
        if (Environment.CurrentManagedThreadId != thread)
            throw new InvalidOperationException("Scripts run on the main thread only");
    }
}
