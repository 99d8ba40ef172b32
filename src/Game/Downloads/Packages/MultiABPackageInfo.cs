/*
 * Describes a package file that holds several bundles, by adding a list of bundle paths to
 * PackageInfo. In binary form the base fields come first, then the count, then the paths, and
 * Deseiralize has to read them in the order in which Serialize writes them.
 */
using System.Text;

namespace Game.Downloads.Packages;

/// <summary>The file holds several bundles.</summary>
public sealed class MultiABPackageInfo : PackageInfo
{
    private string[]? ablist;

    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string[] AbList
    {
        get => ablist ?? [];
        set => ablist = value ?? [];
    }

    public override int AbCount => AbList.Length;
    public override bool Packed => true;
    internal override byte Kind => 1;

    public override string GetAbPathByIndex(int index) => AbList[index];

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        // The count takes two bytes, so a list may hold at most 65535 paths.
        writer.Write((ushort)AbCount);
        foreach (var path in AbList) writer.Write(path);
    }

    public override void Serialize(StringBuilder writer, string tabStr)
    {
        writer.AppendLine($"{tabStr}\"AbList\":[");
        for (var i = 0; i < AbCount; i++) writer.AppendLine($"{tabStr}\t\"{AbList[i]}\"{(i < AbCount - 1 ? "," : "")}");
        writer.AppendLine($"{tabStr}],");
        base.Serialize(writer, tabStr);
    }

    public override void Deseiralize(BinaryReader reader)
    {
        base.Deseiralize(reader);
        ablist = new string[reader.ReadUInt16()];
        for (var i = 0; i < ablist.Length; i++) ablist[i] = ReadPath(reader);
    }
}
