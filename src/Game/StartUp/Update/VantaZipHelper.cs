/*
 * Unpacks a list of archives in a routine that writes a piece and then gives way. UnZipFiles
 * starts DoUnZipFiles, which drives Run.Steps by hand and turns its end or its exception into a
 * call to the caller. Steps goes over the archives twice: first it adds up the sizes and checks
 * the names, then it writes. The name of each finished archive is noted in the preferences.
 */
using System.Collections;
using ICSharpCode.SharpZipLib.Zip;
using Archive = ICSharpCode.SharpZipLib.Zip.ZipFile;

namespace VantaSpace;

/// <summary>Unpacks archives a piece each frame.</summary>
[VantaResPathAttr("vanta_zipHelper")]
[VantaResTypeAttr(VantaResType.Node)]
public sealed class VantaZipHelper : VantaSingleUI<VantaZipHelper>
{
    public const string DECOMPRESSED_FILES_TAG = "decompressed_files";

    private const string Failure = "解压文件出错！";
    private const int BufferBytes = 262_144;
    private const int BytesBetweenPauses = 260_000;
    private const float LeastProgress = 0.01f;

    public delegate void OnIng(long decomSize, long totalSize);
    public delegate void OnCompleted(string path);
    public delegate void OnException(string msg);

    /// <summary>Each archive into its own folder, or into one named after it. Ends with exactly one of the last two calls.</summary>
    public void UnZipFiles(List<string> filePaths, bool unzipToTopDir, OnIng? onIng, OnCompleted? onCompleted, OnException? onException) =>
        StartRoutine(DoUnZipFiles(new(filePaths, unzipToTopDir, onIng), onCompleted, onException));

    private static IEnumerator DoUnZipFiles(Run run, OnCompleted? onCompleted, OnException? onException)
    {
        using var steps = run.Steps();
        while (true)
        {
            // The step runs inside the try and the yield stands outside, because C# allows no
            // yield return in a try block with a catch.
            bool goesOn;
            try
            {
                goesOn = steps.MoveNext();
            }
            catch (Exception e)
            {
                Log.e(e.ToString());
                onException?.Invoke(Failure);
                yield break;
            }
            if (!goesOn) break;
            yield return null;
        }
        // Outside the try, so an exception from onCompleted isn't reported as a failed unpacking,
        // while one from onIng is. The path is the folder of the last archive.
        onCompleted?.Invoke(run.ExtractPath);
    }

    private sealed class Run(List<string> filePaths, bool unzipToTopDir, OnIng? onIng)
    {
        private long totalSize, decomSize;
        private int fileSize;
        private float percent;

        public string ExtractPath { get; private set; } = "";

        /// <summary>Gives way after each piece. Throws for whatever cannot be unpacked, before anything is written when a name is unsafe.</summary>
        public IEnumerator<object?> Steps()
        {
            foreach (var path in filePaths) Measure(path);
            foreach (var path in filePaths)
            {
                using var archive = new Archive(path);
                ExtractPath = FolderFor(path);
                Directory.CreateDirectory(ExtractPath);
                fileSize = 0;
                foreach (ZipEntry entry in archive)
                {
                    var target = PathOf(entry);
                    if (entry.IsDirectory)
                    {
                        Directory.CreateDirectory(target);
                        continue;
                    }
                    // An archive need not list a folder before the files in it.
                    Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                    using (var source = archive.GetInputStream(entry))
                    using (var file = File.Create(target))
                    {
                        var buffer = new byte[BufferBytes];
                        int count;
                        while ((count = source.Read(buffer)) > 0)
                        {
                            file.Write(buffer, 0, count);
                            if (CountPiece(count)) yield return null;
                        }
                    }
                    // Checked after both streams are closed, so that the length on disk is final;
                    // a difference ends the whole run.
                    if (new FileInfo(target) is not { Exists: true } written || written.Length != entry.Size) throw new InvalidDataException(entry.Name);
                }
                // Comes after the last entry, so an archive that failed halfway isn't noted.
                Remember(path);
            }
        }

        private void Measure(string path)
        {
            ExtractPath = FolderFor(path);
            using var archive = new Archive(path);
            foreach (ZipEntry entry in archive)
            {
                // Called just for its exception; it reads ExtractPath, which therefore has to be
                // set first.
                PathOf(entry);
                totalSize += entry.Size;
            }
        }

        /// <summary>
        /// For "/d/a.zip" the result is "/d/a/" with unzipToTopDir and "/d/" without.
        /// </summary>
        private string FolderFor(string path) =>
            Path.GetFullPath(unzipToTopDir ? path[..path.LastIndexOf('.')] : Path.GetDirectoryName(Path.GetFullPath(path))!).TrimEnd(Path.DirectorySeparatorChar)
            + Path.DirectorySeparatorChar;

        private string PathOf(ZipEntry entry) =>
            SafePath.TryCombine(ExtractPath, entry.Name, out var target) ? target : throw new InvalidDataException($"'{entry.Name}' leaves the folder");

        /// <summary>
        /// True asks for a pause. Reads add up until they pass 260,000 bytes, so one full buffer of
        /// 262,144 is enough. onIng is called only when progress has grown by more than a hundredth
        /// since its last call: of 100,000,000 bytes, three such pieces are 0.8 percent and pass
        /// silently, the fourth makes 1.05 percent and is reported.
        /// </summary>
        private bool CountPiece(int count)
        {
            fileSize += count;
            if (fileSize <= BytesBetweenPauses) return false;
            decomSize += fileSize;
            fileSize = 0;
            var done = (float)decomSize / totalSize;
            if (done - percent <= LeastProgress) return true;
            percent = done;
            onIng?.Invoke(decomSize, totalSize);
            return true;
        }

        private static void Remember(string path)
        {
            var known = Preferences.GetText(DECOMPRESSED_FILES_TAG);
            // Names are divided by '|': "a.zip" becomes "a.zip|b.zip". The folder is left out, so
            // archives of the same name look alike here.
            Preferences.Set(DECOMPRESSED_FILES_TAG, (known.EndsWith('|') ? known : known + "|") + Path.GetFileName(path));
            Preferences.Save();
        }
    }
}
