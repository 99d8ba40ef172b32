/*
 * Describes a tree of package groups and moves it to and from binary data, with a text form that
 * is only written. AddGroup and ReadAll hand the same rootConfig down the tree. The binary data
 * names packages by their index in it, so it must hold them before groups are read or written.
 * Reading has to take the fields in exactly the order in which Serialize writes them.
 */
using System.Text;

namespace Game.Downloads.Packages;

/// <summary>Packages that belong together, with groups below them.</summary>
public sealed class PackageGroupInfo(RemoteResConfig rootConfig)
{
    private const int DeepestLevel = 128;

    public string Name { get; set; } = "";
    public List<PackageInfo> AbList { get; } = [];
    public List<PackageGroupInfo> Children { get; private set; } = [];

    public PackageGroupInfo AddGroup(string name)
    {
        var group = new PackageGroupInfo(rootConfig) { Name = name };
        Children.Add(group);
        return group;
    }

    public void RemoveGroup(string name) => Children.RemoveAll(group => group.Name == name);

    public PackageGroupInfo? GetGroup(string name) => Children.Find(group => group.Name == name);

    public void Serialize(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(AbList.Count);
        // Two bytes hold indexes from 0 to 65535; the cast would turn 65536 into 0.
        foreach (var package in AbList) writer.Write((ushort)rootConfig.IndexOf(package));
        writer.Write(Children.Count);
        foreach (var child in Children) child.Serialize(writer);
    }

    public void Serialize(StringBuilder writer, string tabStr)
    {
        var inner = tabStr + "\t";
        writer.AppendLine($"{tabStr}\"Name\":\"{Name}\",").AppendLine($"{tabStr}\"AbList\":[");
        for (var i = 0; i < AbList.Count; i++)
        {
            writer.AppendLine(inner + "{");
            writer.AppendLine($"{inner}\t\"idx\":{rootConfig.IndexOf(AbList[i])},").AppendLine($"{inner}\t\"path\":\"{AbList[i].Path}\"");
            writer.AppendLine(inner + (i < AbList.Count - 1 ? "}," : "}"));
        }
        writer.AppendLine($"{tabStr}],").AppendLine($"{tabStr}\"Children\":{{");
        foreach (var child in Children) child.Serialize(writer, inner);
        writer.AppendLine(tabStr + "}");
    }

    public void Deseiralize(BinaryReader reader) => Deseiralize(reader, 1);

    internal static List<PackageGroupInfo> ReadAll(BinaryReader reader, RemoteResConfig root, int count, int level = 1)
    {
        // The limit keeps damaged data from driving the recursion until the stack runs out. A
        // group on level 128 is still read if its own child count is 0.
        if (count > 0 && level > DeepestLevel) throw new InvalidDataException($"Groups of packages have more than {DeepestLevel} levels");
        var groups = new List<PackageGroupInfo>();
        for (; count > 0; count--)
        {
            var group = new PackageGroupInfo(root);
            group.Deseiralize(reader, level);
            groups.Add(group);
        }
        return groups;
    }

    private void Deseiralize(BinaryReader reader, int level)
    {
        Name = reader.ReadString();
        // AbList is added to while Children is replaced, so read into a new group only. An index
        // that rootConfig does not know ends the reading.
        for (var left = reader.ReadInt32(); left > 0; left--)
            AbList.Add(rootConfig.GetRemotePackage(reader.ReadUInt16()) ?? throw new InvalidDataException($"Group '{Name}' names a package that is not there"));
        Children = ReadAll(reader, rootConfig, reader.ReadInt32(), level + 1);
    }
}
