/*
 * Asks Linux's inotify for a notice of each opening below a folder and adds the notices up by
 * path. The constructor sets the watches; Take empties the queue, so each call counts from the one
 * before.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Benchmarks.Game;

/// <summary>Counts how often each file below a folder is opened. Linux only.</summary>
internal sealed class OpenedFiles : IDisposable
{
    private const int NonBlocking = 0x800;
    private const uint Open = 0x20, IsFolder = 0x40000000;

    /// <summary>
    /// Non-blocking, so read returns -1 on an empty queue and Take ends instead of waiting.
    /// </summary>
    private readonly int queue = inotify_init1(NonBlocking);
    private readonly Dictionary<int, string> folders = [];

    public OpenedFiles(string root)
    {
        // A watch covers one folder and not those below it, so each folder gets its own; folders
        // made later are not watched.
        foreach (var folder in (string[])[root, .. Directory.GetDirectories(root, "*", SearchOption.AllDirectories)])
            folders[inotify_add_watch(queue, folder, Open)] = folder;
    }

    /// <summary>Since the last look.</summary>
    public Dictionary<string, int> Take()
    {
        var counts = new Dictionary<string, int>();
        var events = new byte[1 << 16];
        nint length;
        while ((length = read(queue, events, events.Length)) > 0)
        {
            for (var at = 0; at < length;)
            {
                // An event is a header of 16 bytes, with the name's size in the last four, and
                // then the name, padded with zeros.
                var (folder, kind, size) = (BitConverter.ToInt32(events, at), BitConverter.ToUInt32(events, at + 4), BitConverter.ToInt32(events, at + 12));
                var name = Encoding.UTF8.GetString(events, at + 16, size).TrimEnd('\0');
                // Moves on before the continue below, or a folder's event would be read for ever.
                at += 16 + size;
                if ((kind & IsFolder) != 0) continue;
                var file = Path.Combine(folders[folder], name);
                counts[file] = counts.GetValueOrDefault(file) + 1;
            }
        }
        return counts;
    }

    public void Dispose() => close(queue);

    [DllImport("libc")]
    private static extern int inotify_init1(int flags);

    [DllImport("libc")]
    private static extern int inotify_add_watch(int queue, [MarshalAs(UnmanagedType.LPUTF8Str)] string path, uint events);

    [DllImport("libc")]
    private static extern nint read(int file, byte[] into, nint count);

    [DllImport("libc")]
    private static extern int close(int file);
}
