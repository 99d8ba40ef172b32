/*
 * Packs files into one stream and takes them out again. The stream holds a two-byte count, then
 * for each file its name, a four-byte length and its bytes. Pack leaves the output open, whereas
 * Unpack sets the input back to its start and closes it along with the reader.
 */
using System.Text;

namespace Game.Downloads.Packages;

/// <summary>One file after the other, each with its name and length.</summary>
public sealed class PackageDefaultPacker : IPackagePacker
{
    /// <summary>One for all threads that unpack: it is locked for each file.</summary>
    private readonly byte[] buffer = new byte[102400];

    public void Pack(List<KeyValuePair<string, string>> files, Stream output)
    {
        using var writer = new BinaryWriter(output, Encoding.UTF8, leaveOpen: true);
        writer.Write((ushort)files.Count);
        foreach (var (name, path) in files)
        {
            using var file = File.OpenRead(path);
            writer.Write(name);
            // A file longer than 2147483647 bytes throws here instead of getting a wrong length.
            writer.Write(checked((int)file.Length));
            // The bytes go to the output past the writer, so name and length must be out before
            // them.
            writer.Flush();
            int count;
            while ((count = file.Read(buffer)) > 0) output.Write(buffer, 0, count);
        }
    }

    public void Unpack(Stream input, string outputDir, List<string> outputFiles)
    {
        using var reader = new BinaryReader(input);
        input.Position = 0;
        for (var left = reader.ReadUInt16(); left > 0; left--)
        {
            var name = reader.ReadString();
            var length = reader.ReadInt32();
            using var file = PackageUtils.CreateUnpacked(outputDir, name, outputFiles);
            Copy(input, file, length);
        }
    }

    private void Copy(Stream input, Stream output, int left)
    {
        lock (buffer)
        {
            while (left > 0)
            {
                // Never asks for more than is left, or it would run into the next entry: 250000
                // bytes take full reads of 102400 and 102400, then 45200.
                var count = input.Read(buffer, 0, Math.Min(buffer.Length, left));
                if (count == 0) throw new EndOfStreamException("The package ends in the middle of a file");
                output.Write(buffer, 0, count);
                left -= count;
            }
        }
    }
}
