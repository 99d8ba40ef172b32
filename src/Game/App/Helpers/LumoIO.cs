/*
 * Reads, writes, copies and clears files and folders, passing paths through ScriptFences.ToRead or
 * ToWrite on the way. Writers first call CheckFileAndCreateDirWhenNeeded, which deletes the old
 * file and makes the folder. The Save methods add a refusal of empty data in front of the writers,
 * and the folder copy calls itself for each subfolder. Paths are brought to forward slashes before
 * they are compared.
 */
using System.Text;

namespace Game.App.Helpers;

/// <summary>Whole files and folders. What is missing gives null or false; other failures of the file system reach the caller.</summary>
public static class LumoIO
{
    /// <summary>
    /// UTF-8 that writes no byte order mark.
    /// </summary>
    public static readonly Encoding encoding = new UTF8Encoding(false);

    public static byte[]? ReadAllBytes(string? path) => ScriptFences.ToRead(path) is { } file && File.Exists(file) ? File.ReadAllBytes(file) : null;

    /// <summary>
    /// Detects and drops a byte order mark, whereas ReadStringFormFile decodes the raw bytes and
    /// keeps it as a first character.
    /// </summary>
    public static string? ReadAllText(string? path) => ScriptFences.ToRead(path) is { } file && File.Exists(file) ? File.ReadAllText(file) : null;

    public static byte[]? ReadBytesFormFile(string path)
    {
        if (File.Exists(ScriptFences.ToRead(path))) return File.ReadAllBytes(path);
        GameConsole.Error("LumoIO.ReadStringFormFile Error :: 读取数据失败, 没有找到该文件 : " + path);
        return null;
    }

    public static string? ReadStringFormFile(string path) => ReadBytesFormFile(path) is { } bytes ? encoding.GetString(bytes) : null;

    public static void WriteAllText(string path, string content)
    {
        // The old file is gone before the new one is written. An empty path passes this step
        // quietly, and the write then throws.
        CheckFileAndCreateDirWhenNeeded(path, needDelFile: true);
        File.WriteAllText(path, content, encoding);
    }

    public static void WriteAllBytes(string path, byte[] content)
    {
        CheckFileAndCreateDirWhenNeeded(path, needDelFile: true);
        File.WriteAllBytes(path, content);
    }

    public static bool SaveBytesToFile(string path, byte[]? data)
    {
        // Refused before the writer runs, so a file already at that path keeps its content.
        if (data is not { Length: > 0 })
        {
            GameConsole.Error("LumoIO.SaveBytesToFile Error :: 保存数据失败,数据不能为空!");
            return false;
        }
        WriteAllBytes(path, data);
        return true;
    }

    public static bool SaveStringToFile(string path, string? fileStr)
    {
        // Text of white space alone is refused too, though WriteAllText would accept it.
        if (string.IsNullOrWhiteSpace(fileStr))
        {
            GameConsole.Error("LumoIO.SaveStringToFile Error :: 保存数据失败,数据不能为空!");
            return false;
        }
        WriteAllText(path, fileStr);
        return true;
    }

    public static void CheckFileAndCreateDirWhenNeeded(string? filePath, bool needDelFile)
    {
        if (string.IsNullOrEmpty(filePath)) return;
        if (needDelFile) DelFile(filePath);
        // A bare file name has an empty folder part, which CreateDir skips.
        CreateDir(Path.GetDirectoryName(filePath));
    }

    /// <summary>Whether there is a folder of that name: files do not count.</summary>
    public static bool CheckFileExists(string? filePath) => Directory.Exists(ScriptFences.ToRead(filePath));

    public static bool DelFile(string path)
    {
        // ToWrite is asked before the delete, also when there is no such file; false means that
        // nothing was deleted.
        if (!File.Exists(ScriptFences.ToWrite(path))) return false;
        File.Delete(path);
        return true;
    }

    public static void CreateDir(string? path)
    {
        // Makes missing parent folders as well.
        if (!string.IsNullOrEmpty(path) && !Directory.Exists(path)) Directory.CreateDirectory(ScriptFences.ToWrite(path));
    }

    public static bool DelDirectory(string path, bool all)
    {
        if (!Directory.Exists(ScriptFences.ToWrite(path))) return false;
        // Without all, a folder that still holds something throws.
        Directory.Delete(path, all);
        return true;
    }

    /// <summary>Afterwards the folder is there and empty.</summary>
    public static void ClearDir(string path)
    {
        if (Directory.Exists(path)) FUtils.DelectDir(path);
        else CreateDir(path);
    }

    public static void DelOldestFile(string path)
    {
        // Goes by creation time and looks at the top folder only; in an empty folder MinBy gives
        // null and nothing is deleted.
        if (Directory.Exists(ScriptFences.ToWrite(path)) && new DirectoryInfo(path).GetFiles().MinBy(static file => file.CreationTimeUtc) is { } oldest) oldest.Delete();
    }

    public static void CopyToFile(string? srcdir, string? desdir)
    {
        if (string.IsNullOrEmpty(srcdir) || string.IsNullOrEmpty(desdir)) return;
        // The target is a file path, not a folder; its parent is made first because File.Copy
        // makes none.
        desdir = FormatToEnginePath(desdir);
        CreateDir(Path.GetDirectoryName(desdir));
        File.Copy(ScriptFences.ToRead(srcdir), ScriptFences.ToWrite(desdir), overwrite: true);
    }

    public static void CopyDirectory(string? srcdir, string? desdir) => CopyDirectory(srcdir, desdir, [], isIgnoreSame: false);

    /// <summary>Without the excluded files and, in the top folder only, without those of the same age.</summary>
    public static void CopyDirectory(string? srcdir, string? desdir, List<string> excludeList, bool isIgnoreSame)
    {
        if (string.IsNullOrEmpty(srcdir) || string.IsNullOrEmpty(desdir)) return;
        // Made before the loop, so that empty subfolders are copied too.
        CreateDir(desdir);
        foreach (var entry in Directory.GetFileSystemEntries(ScriptFences.ToRead(srcdir)))
        {
            // Exclusions are compared with this form, the full source path with forward slashes,
            // so a bare file name in the list matches nothing. Folders are not checked against the
            // list.
            var source = FormatToEnginePath(entry);
            var target = FormatToEnginePath(desdir + "/" + Path.GetFileName(entry));
            if (Directory.Exists(entry)) CopyDirectory(source, target, excludeList, isIgnoreSame: false);
            else if (excludeList.Contains(source)) GameConsole.Info("DU> exclude " + target);
            else if (isIgnoreSame && File.Exists(target) && File.GetLastWriteTimeUtc(source) == File.GetLastWriteTimeUtc(target))
                GameConsole.Info("跳过相同文件:" + Path.GetFileName(entry));
            else
            {
                GameConsole.Info($"DU> copy {source} -> {target}");
                File.Copy(source, ScriptFences.ToWrite(target), overwrite: true);
            }
        }
    }

    /// <summary>The names of the message schemas in a folder.</summary>
    public static LuaTable GetTotalProtoFileName(string path)
    {
        if (!Directory.Exists(ScriptFences.ToRead(path))) GameConsole.Error("the path is nil,the path:   " + path);
        // Gives names with their extension, from the top folder only.
        return GlobalExtends.ToLuaTable(new DirectoryInfo(path).GetFiles("*.proto").Select(static file => file.Name).ToArray())!;
    }

    public static string FormatToEnginePath(string path) => path.Replace('\\', '/');
}
