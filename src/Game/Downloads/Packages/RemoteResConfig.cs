/*
 * Keeps the packages in a list, whose positions serve as their numbers, and in a map from each
 * bundle path to its package. From fills both from bytes, and AddRemotePackage fills them one
 * package at a time. Serialize with a BinaryWriter produces the layout that Deseiralize reads, so
 * the two must change together. The StringBuilder overload makes readable text, which nothing here
 * reads back.
 */
using System.Text;

namespace Game.Downloads.Packages;

/// <summary>All packages of one content version, which bundle lies in which, and the groups that belong together.</summary>
public sealed class RemoteResConfig
{
    /// <summary>
    /// Both stay null until a package is added or a config is read, and lookups then return null.
    /// </summary>
    private Dictionary<string, PackageInfo>? packageMap;
    private List<PackageInfo>? packageList;

    /// <summary>By bundle path.</summary>
    public IReadOnlyDictionary<string, PackageInfo>? PackageMap => packageMap;
    public IReadOnlyList<PackageInfo>? PackageList => packageList;
    public List<PackageGroupInfo> Children { get; private set; } = [];

    public static RemoteResConfig From(byte[] bytes)
    {
        var config = new RemoteResConfig();
        using var reader = new BinaryReader(new MemoryStream(bytes));
        config.Deseiralize(reader);
        return config;
    }

    public PackageInfo? GetRemotePackageByABName(string abName) => packageMap?.GetValueOrDefault(abName);

    /// <summary>
    /// Null without a list, but an index outside an existing list throws.
    /// </summary>
    public PackageInfo? GetRemotePackage(ushort index) => packageList?[index];

    public PackageInfo AddRemotePackage(PackageInfo packageInfo)
    {
        packageList ??= [];
        packageMap ??= [];
        packageList.Add(packageInfo);
        Map(packageInfo);
        return packageInfo;
    }

    /// <summary>
    /// Names are not checked for duplicates: GetGroup returns the first match, RemoveGroup removes
    /// them all.
    /// </summary>
    public PackageGroupInfo AddGroup(string name)
    {
        var group = new PackageGroupInfo(this) { Name = name };
        Children.Add(group);
        return group;
    }

    public void RemoveGroup(string name) => Children.RemoveAll(group => group.Name == name);

    public PackageGroupInfo? GetGroup(string name) => Children.Find(group => group.Name == name);

    public void Deseiralize(BinaryReader reader)
    {
        // The first number counts bundle paths, not packages, and only sizes the map. With one
        // package of three bundles the file starts with 3, then 1.
        packageMap = new(reader.ReadUInt16());
        var count = reader.ReadUInt16();
        packageList = new(count);
        for (var i = 0; i < count; i++)
        {
            // The byte is the Kind that Serialize wrote before the package's own data. A new kind
            // of package needs a case here with the same number.
            PackageInfo package = reader.ReadByte() switch
            {
                0 => new SingleABPackageInfo(),
                1 => new MultiABPackageInfo(),
                var kind => throw new InvalidDataException($"There is no package kind {kind}"),
            };
            package.Id = i;
            package.Deseiralize(reader);
            packageList.Add(package);
            // Map asks the package for its bundle paths, so the package must have been read first.
            Map(package);
        }
        // The groups come last and are handed this config, whose packages are complete by then.
        Children = PackageGroupInfo.ReadAll(reader, this, reader.ReadUInt16());
    }

    public void ToStream(Stream stream)
    {
        ArgumentNullException.ThrowIfNull(stream);
        // Disposing the writer flushes it, so ToBytes can take the whole content afterwards from
        // the stream left open.
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        Serialize(writer);
    }

    public byte[] ToBytes()
    {
        var stream = new MemoryStream();
        ToStream(stream);
        return stream.ToArray();
    }

    public void Serialize(BinaryWriter writer)
    {
        // Counts are written in 16 bits, so the format holds at most 65535 bundle paths, packages
        // and groups each.
        writer.Write((ushort)(packageMap?.Count ?? 0));
        writer.Write((ushort)(packageList?.Count ?? 0));
        foreach (var package in packageList ?? [])
        {
            writer.Write(package.Kind);
            package.Serialize(writer);
        }
        writer.Write((ushort)Children.Count);
        foreach (var group in Children) group.Serialize(writer);
    }

    public void Serialize(StringBuilder writer)
    {
        writer.AppendLine("{").AppendLine("\t\"packageMap\":[");
        // Without a list the comparison with null is false, and the loop does not run.
        for (var i = 0; i < packageList?.Count; i++)
        {
            var package = packageList[i];
            writer.AppendLine("\t\t{");
            writer.AppendLine($"\t\t\t\"index\":\"{i}\",").AppendLine($"\t\t\t\"type\":\"{package.Kind}\",").AppendLine($"\t\t\t\"typeName\":\"{package.GetType().Name}\",");
            package.Serialize(writer, "\t\t\t");
            // The last element gets no comma, as JSON demands.
            writer.AppendLine(i < packageList.Count - 1 ? "\t\t}," : "\t\t}");
        }
        writer.AppendLine("\t],").AppendLine("\t\"Children\":{");
        for (var i = 0; i < Children.Count; i++)
        {
            writer.AppendLine($"\t\t\"{Children[i].Name}\":{{");
            Children[i].Serialize(writer, "\t\t\t");
            writer.AppendLine(i < Children.Count - 1 ? "\t\t}," : "\t\t}");
        }
        writer.AppendLine("\t}").Append('}');
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        Serialize(text);
        return text.ToString();
    }

    /// <summary>
    /// The position is the number that GetRemotePackage takes. A package that was never added
    /// throws, so no invalid index gets written.
    /// </summary>
    internal int IndexOf(PackageInfo package)
    {
        var index = packageList?.IndexOf(package) ?? -1;
        return index >= 0 ? index : throw new InvalidOperationException($"未找到package索引:{package.Path}");
    }

    private void Map(PackageInfo package)
    {
        // Add throws on a path that is already mapped, so a bundle can lie in one package only.
        for (var i = 0; i < package.AbCount; i++) packageMap!.Add(package.GetAbPathByIndex(i), package);
    }
}
