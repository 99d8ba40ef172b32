/*
 * Makes Lua runtimes whose file functions ask IsOpen before they touch a path, and puts the same
 * question to paths that scripts pass to classes of the program. NewEnvironment creates the
 * runtime and runs Text, which replaces the library functions. ToRead and ToWrite judge a path
 * only when a script is calling, while ToRequest and RefusalOf judge an address whoever calls.
 * IsOpen holds the one rule beneath them all, so a change of the open folders belongs there.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game.Script;

/// <summary>
/// Scripts may come with an update. They start no programs, and reach only the game's own folders, whether by the functions of their
/// language or by classes of the program. What the game was built with, and the files of an update, they only read.
/// </summary>
internal static class ScriptFences
{
    /// <summary>
    /// The plain functions are first taken into locals, which the replacements call and which
    /// scripts cannot overwrite by setting globals. For a refused path io.open, os.remove,
    /// os.rename and loadfile return nil and a message, as for other failures; io.lines, io.input,
    /// io.output and dofile raise an error. A mode counts as writing when it has "w", "a" or "+" or
    /// is no text: "rb" reads, "r+" writes. The debug functions are replaced too, because a
    /// replacement holds its plain function as an upvalue, where they could otherwise fetch it.
    /// </summary>
    private const string Text = """
        local isOpen = ...
        local info, getLocal, setLocal = debug.getinfo, debug.getlocal, debug.setlocal
        local get, set, id, join = debug.getupvalue, debug.setupvalue, debug.upvalueid, debug.upvaluejoin
        local setKind = debug.setmetatable
        local open, lines, input, output = io.open, io.lines, io.input, io.output
        local remove, rename, run, load, search = os.remove, os.rename, dofile, loadfile, package.searchpath
        local type, error, find, running = type, error, string.find, coroutine.running
        local inside = { ["=[C]"] = true, ["=bridge"] = true, ["=fences"] = true }

        -- Whatever is no text is left to the plain function, which raises the error.
        local function refusal(path, writes)
          if type(path) == "number" or type(path) == "string" and not isOpen(path, writes) then return path .. ": outside the game's folders" end
        end
        local function check(path, writes)
          local problem = refusal(path, writes)
          if problem then error(problem, 3) end
        end

        os.execute, os.exit, os.tmpname, io.popen, debug.getregistry, debug.debug = nil, nil, nil, nil, nil, nil

        function io.open(path, mode)
          local problem = refusal(path, mode ~= nil and (type(mode) ~= "string" or find(mode, "[wa+]") ~= nil))
          if problem then return nil, problem end
          return open(path, mode)
        end
        function io.lines(path, ...)
          if path ~= nil then check(path, false) end
          return lines(path, ...)
        end
        function io.input(file)
          check(file, false)
          if file == nil then return input() end
          return input(file)
        end
        function io.output(file)
          check(file, true)
          if file == nil then return output() end
          return output(file)
        end
        function os.remove(path)
          local problem = refusal(path, true)
          if problem then return nil, problem end
          return remove(path)
        end
        function os.rename(from, to)
          local problem = refusal(from, true) or refusal(to, true)
          if problem then return nil, problem end
          return rename(from, to)
        end
        function dofile(path)
          check(path, false)
          return run(path)
        end
        local function loadOpen(path, ...)
          local problem = refusal(path, false)
          if problem then return nil, problem end
          return load(path, ...)
        end
        loadfile = loadOpen
        function package.searchpath(name, path, ...)
          local found, problem = search(name, path, ...)
          if found then problem = refusal(found, false) end
          if problem then return nil, problem end
          return found
        end
        package.searchers[3] = function(name)
          local path, problem = package.searchpath(name, package.path)
          if not path then return problem end
          local chunk, wrong = loadOpen(path)
          if not chunk then error(wrong, 0) end
          return chunk, path
        end

        -- The plain functions are not to be had from the inside of the new ones, nor from the stack while they run.
        local function isClosed(f) return type(f) == "function" and inside[info(f, "S").source] end
        function debug.getupvalue(f, n) if not isClosed(f) then return get(f, n) end end
        function debug.setupvalue(f, n, value) if not isClosed(f) then return set(f, n, value) end end
        function debug.upvalueid(f, n) if not isClosed(f) then return id(f, n) end end
        function debug.upvaluejoin(f, n, g, m) if not isClosed(f) and not isClosed(g) then join(f, n, g, m) end end

        -- The library would read the memory of another kind of object as that of an open file.
        function debug.setmetatable(value, ...)
          if type(value) == "userdata" then error("an object of the program keeps its kind", 2) end
          return setKind(value, ...)
        end

        -- The new function itself stands on the stack of its own thread.
        local function split(first, ...)
          if type(first) == "thread" then return first, first == running() and 1 or 0, ... end
          return running(), 1, first, ...
        end
        local function isClosedAt(thread, above, level)
          if type(level) ~= "number" then error("a level of the stack is needed, got " .. type(level), 3) end
          local found = info(thread, level + 2 * above, "f")
          return found and isClosed(found.func)
        end
        function debug.getinfo(...)
          local thread, above, place, what = split(...)
          if type(place) == "number" then place = place + above end
          local found = info(thread, place, what or "flnSrtu")
          if found and isClosed(found.func) then found.func = nil end
          return found
        end
        function debug.getlocal(...)
          local thread, above, place, n = split(...)
          if type(place) == "function" then return getLocal(place, n) end
          if not isClosedAt(thread, above, place) then return getLocal(thread, place + above, n) end
        end
        function debug.setlocal(...)
          local thread, above, level, n, value = split(...)
          if not isClosedAt(thread, above, level) then return setLocal(thread, level + above, n, value) end
        end
        """;

    /// <summary>A world of scripts inside the fence.</summary>
    public static LuaRuntime NewEnvironment()
    {
        var env = new LuaRuntime(ScriptClasses.Types);
        // Text takes IsOpen from "...", so it is wrapped in a function, which Run returns as its
        // first result. The chunk name "=fences" has to match the entry in the table "inside" of
        // Text, by which the debug functions know the replacements.
        var raise = (LuaFunction)env.Run("return function(...) " + Text + " end", "=fences")[0]!;
        // Done before the runtime is handed out: a script that ran earlier could have kept the
        // plain functions in variables of its own.
        raise.Call((Func<string, bool, bool>)IsOpen);
        return env;
    }

    /// <summary>Gives the path. Throws when a script has called and may not read there.</summary>
    [return: NotNullIfNotNull(nameof(path))]
    public static string? ToRead(string? path) => Ask(path, writes: false);

    /// <summary>Gives the path. Throws when a script has called and may not change anything there.</summary>
    [return: NotNullIfNotNull(nameof(path))]
    public static string? ToWrite(string? path) => Ask(path, writes: true);

    /// <summary>
    /// Compares full paths as text, letter case included, so the path need not exist. Reading is
    /// open in the data, saved and packaged folders; writing is refused for the packaged folder and
    /// the cache of updates. The path must not be null: Ask returns before this for null, and
    /// RefusalOf passes "" instead.
    /// </summary>
    public static bool IsOpen(string path, bool writes)
    {
        // Path.GetFullPath would throw for both of these; here they simply count as closed.
        if (path.Length == 0 || path.Contains('\0')) return false;
        // The full path resolves ".." before the test, so "/data/a/../../etc" is judged as
        // "/etc/". A relative path is taken from the current directory.
        string whole = Ended(path), data = Ended(Application.DataFolder), saved = Ended(Application.PersistentFolder), packaged = Ended(Application.PackagedFolder);
        // Comes before the test for open folders, since the cache is looked for beneath the saved
        // folder, which is itself open to writing. Touches looks both ways: with "/app/pack/"
        // packaged, "/app/pack/x/" is refused and so is "/app/", because renaming or removing a
        // folder above would take the files along.
        if (writes && (Touches(packaged) || Touches(Ended(Path.Combine(saved, VantaSpace.GamePatchUtils2.CACHE_DIR))))) return false;
        return IsIn(data) || IsIn(saved) || IsIn(packaged);

        // Both "/data" and "/data/" become "/data/". Without the separator at the end, "/database"
        // would pass as something inside "/data".
        static string Ended(string folder) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        // Reading may name the folder itself, writing needs something within it. For "/data/", 6
        // characters long, the path "/data/" passes 6 > 5 when reading and fails 6 > 6 when
        // writing.
        bool IsIn(string folder) => whole.Length > (writes ? folder.Length : folder.Length - 1) && whole.StartsWith(folder, StringComparison.Ordinal);
        bool Touches(string folder) => whole.StartsWith(folder, StringComparison.Ordinal) || folder.StartsWith(whole, StringComparison.Ordinal);
    }

    /// <summary>Gives the address. Throws for a file that scripts may not read, whoever has called: a request often begins later.</summary>
    public static string ToRequest(string url) => RefusalOf(url) is { } refusal ? throw new UnauthorizedAccessException(refusal) : url;

    /// <summary>Why scripts may not ask for this address; null when they may.</summary>
    public static string? RefusalOf(string? url)
    {
        // An absolute address that is no file gets null without a look at the folders. A file
        // address is judged by its local path, other text as a plain path. For null the path is
        // "", which IsOpen refuses.
        var isUrl = Uri.TryCreate(url, UriKind.Absolute, out var address);
        if (isUrl && !address!.IsFile || IsOpen(isUrl ? address!.LocalPath : url ?? "", writes: false)) return null;
        return $"{url}: outside the game's folders";
    }

    /// <summary>For the constructors of what steers the program: a script's own one would come with settings of its own.</summary>
    public static void KeepToProgram(Type type)
    {
        // Calls from the program pass without effect. The test concerns the call now running, so
        // it belongs in the constructor itself and not in work put off until later.
        if (LuaRuntime.IsCalledByScript) throw new UnauthorizedAccessException($"{type.Name}: only the program makes one");
    }

    /// <summary>
    /// null and "" go back as they are, left to the caller's own handling, although IsOpen would
    /// refuse "". An accepted path also comes back unchanged, not in the full form that was tested,
    /// so a relative one stays relative.
    /// </summary>
    [return: NotNullIfNotNull(nameof(path))]
    private static string? Ask(string? path, bool writes) =>
        !LuaRuntime.IsCalledByScript || string.IsNullOrEmpty(path) || IsOpen(path, writes) ? path
        : throw new UnauthorizedAccessException($"{path}: outside the game's folders");
}
