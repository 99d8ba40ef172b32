namespace Game.Script;

/// <summary>
/// Scripts may come with an update. They start no programs, and their file functions reach only below the game's own folders.
/// </summary>
internal static class ScriptFences
{
    private const string Text = """
        local isOpen = ...
        local get, set, id, join = debug.getupvalue, debug.setupvalue, debug.upvalueid, debug.upvaluejoin
        local open, lines, input, output = io.open, io.lines, io.input, io.output
        local remove, rename, run, load, find = os.remove, os.rename, dofile, loadfile, package.searchpath
        local type, error, tostring = type, error, tostring
        local closed = {}

        local function refusal(path)
          if not isOpen(tostring(path)) then return tostring(path) .. ": outside the game's folders" end
        end
        local function check(path)
          local problem = refusal(path)
          if problem then error(problem, 3) end
        end

        os.execute, os.exit, os.tmpname, io.popen, debug.getregistry = nil, nil, nil, nil, nil

        function io.open(path, ...)
          local problem = refusal(path)
          if problem then return nil, problem end
          return open(path, ...)
        end
        function io.lines(path, ...)
          if path ~= nil then check(path) end
          return lines(path, ...)
        end
        function io.input(file)
          if type(file) == "string" then check(file) end
          if file == nil then return input() end
          return input(file)
        end
        function io.output(file)
          if type(file) == "string" then check(file) end
          if file == nil then return output() end
          return output(file)
        end
        function os.remove(path)
          local problem = refusal(path)
          if problem then return nil, problem end
          return remove(path)
        end
        function os.rename(from, to)
          local problem = refusal(from) or refusal(to)
          if problem then return nil, problem end
          return rename(from, to)
        end
        function dofile(path)
          check(path)
          return run(path)
        end
        local function loadOpen(path, ...)
          local problem = refusal(path)
          if problem then return nil, problem end
          return load(path, ...)
        end
        loadfile = loadOpen
        package.searchers[3] = function(name)
          local path, problem = find(name, package.path)
          if not path then return problem end
          local chunk, wrong = loadOpen(path)
          if not chunk then error(wrong, 0) end
          return chunk, path
        end

        -- The plain functions are not to be had from inside the new ones either.
        function debug.getupvalue(f, n) if not closed[f] then return get(f, n) end end
        function debug.setupvalue(f, n, value) if not closed[f] then return set(f, n, value) end end
        function debug.upvalueid(f, n) if not closed[f] then return id(f, n) end end
        function debug.upvaluejoin(f, n, g, m) if not closed[f] and not closed[g] then join(f, n, g, m) end end
        for _, f in pairs { io.open, io.lines, io.input, io.output, os.remove, os.rename, dofile, loadfile, refusal, check,
          debug.getupvalue, debug.setupvalue, debug.upvalueid, debug.upvaluejoin, package.searchers[3] } do closed[f] = true end
        """;

    public static void Raise(LuaRuntime env)
    {
        var raise = (LuaFunction)env.Run("return function(...) " + Text + " end", "=fences")[0]!;
        raise.Call((Func<string, bool>)IsOpen);
    }

    private static bool IsOpen(string path)
    {
        if (path.Length == 0 || path.Contains('\0')) return false;
        var whole = Path.GetFullPath(path);
        return IsBelow(Application.DataFolder) || IsBelow(Application.PersistentFolder) || IsBelow(Application.PackagedFolder);

        bool IsBelow(string folder) =>
            folder.Length > 0 && whole.StartsWith(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
    }
}
