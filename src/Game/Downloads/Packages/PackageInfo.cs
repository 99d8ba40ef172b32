using System.Text;

namespace Game.Downloads.Packages;

/// <summary>One file on the package server.</summary>
public abstract class PackageInfo
{
    /// <summary>Its place in the configuration's list.</summary>
    public int Id { get; set; }

    /// <summary>Below the package folder of the server, and below that of the cache.</summary>
    public string Path { get; set; } = "";
    public int Size { get; set; }
    public int Priority { get; set; }

    /// <summary>As <see cref="PackageUtils.StreamCrc"/> gives it.</summary>
    public uint Crc { get; set; }

    public abstract int AbCount { get; }

    /// <summary>The file has to be unpacked.</summary>
    public abstract bool Packed { get; }

    internal abstract byte Kind { get; }

    public abstract string GetAbPathByIndex(int index);

    public bool ContainsAb(string abPath)
    {
        for (var i = 0; i < AbCount; i++)
            if (GetAbPathByIndex(i) == abPath) return true;
        return false;
    }

    public virtual void Serialize(BinaryWriter writer)
    {
        writer.Write(Path);
        writer.Write(Crc);
        writer.Write(Size);
        writer.Write(Priority);
    }

    public virtual void Serialize(StringBuilder writer, string tabStr) => writer
        .AppendLine($"{tabStr}\"Path\":\"{Path}\",")
        .AppendLine($"{tabStr}\"Crc\":\"{Crc}\",")
        .AppendLine($"{tabStr}\"Size\":{Size},")
        .AppendLine($"{tabStr}\"Priority\":{Priority}");

    public virtual void Deseiralize(BinaryReader reader)
    {
        Path = ReadPath(reader);
        Crc = reader.ReadUInt32();
        Size = reader.ReadInt32();
        Priority = reader.ReadInt32();
    }

    protected static string ReadPath(BinaryReader reader)
    {
        var path = reader.ReadString();
        return SafePath.TryCombine("cache", path, out _) ? path : throw new InvalidDataException($"'{path}' leads out of the package folder");
    }
}
