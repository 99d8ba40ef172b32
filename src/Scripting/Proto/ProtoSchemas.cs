/*
 * Parses schema texts and keeps their messages and enums by full name. Load reduces file names and
 * imports to plain names, lets FileDescriptorSet parse everything, registers the types through Add
 * and only then links fields to them. Find serves lookups by full name or, where it is unique, by
 * short name.
 */
using System.Text.RegularExpressions;
using Google.Protobuf.Reflection;

namespace Scripting.Proto;

/// <summary>The messages of all schema texts that were loaded.</summary>
internal sealed partial class ProtoSchemas
{
    private readonly Dictionary<string, ProtoMessage> messages = new();
    private readonly Dictionary<string, ProtoEnum> enums = new();
    private Dictionary<string, ProtoMessage?> byName = new(); // null: several have this name

    /// <summary>All together or, after an error, none. Messages of the same name are replaced.</summary>
    public void Load(IEnumerable<KeyValuePair<string, string>> schemas)
    {
        var set = new FileDescriptorSet();
        // Two paths that shorten to the same plain name, such as a/item.proto and b/item.proto,
        // make ToDictionary throw.
        var texts = schemas.ToDictionary(s => PlainName(s.Key), s => s.Value);
        foreach (var (name, text) in texts.OrderBy(t => t.Key, StringComparer.Ordinal))
            set.Add(name, true, new StringReader(Import().Replace(text.TrimStart('\uFEFF'), m => Redirect(m, texts))));
        set.Process();
        // This check has to stay ahead of the first change to messages and enums: that is what
        // keeps a schema with errors from being half loaded.
        if (set.GetErrors().FirstOrDefault(e => e.IsError) is { } error)
            throw new FormatException($"schema '{Path.GetFileNameWithoutExtension(error.File)}', line {error.LineNumber}: {error.Message}");

        var added = new List<ProtoMessage>();
        foreach (var file in set.Files)
        {
            var package = string.IsNullOrEmpty(file.Package) ? "" : file.Package + ".";
            var packs = file.Syntax == "proto3";
            foreach (var one in file.EnumTypes) enums[package + one.Name] = new ProtoEnum(one);
            foreach (var one in file.MessageTypes) Add(package, one, packs, added);
        }
        // Linking waits until all files are registered, because a field may use a type that is
        // declared later or in another file.
        foreach (var field in added.SelectMany(m => m.Fields))
        {
            field.Message = messages.GetValueOrDefault(field.TypeName);
            field.Enum = enums.GetValueOrDefault(field.TypeName);
        }
        byName = messages.Values.GroupBy(m => m.Name).ToDictionary(g => g.Key, g => g.Count() == 1 ? g.First() : null);
    }

    /// <summary>
    /// The full name goes first, so a message without a package is found even if others share its
    /// short name.
    /// </summary>
    public ProtoMessage Find(string name)
    {
        if (messages.TryGetValue(name, out var message)) return message;
        if (!byName.TryGetValue(name, out message)) throw new ArgumentException($"there is no message '{name}'");
        return message ?? throw new ArgumentException($"several messages are called '{name}': use the full name");
    }

    /// <summary>
    /// Recursion builds the full names: package game, message Hero and nested Item give
    /// game.Hero.Item.
    /// </summary>
    private void Add(string path, DescriptorProto source, bool packs, List<ProtoMessage> added)
    {
        var message = new ProtoMessage(path + source.Name, source, packs);
        messages[message.FullName] = message;
        added.Add(message);
        foreach (var one in source.EnumTypes) enums[$"{message.FullName}.{one.Name}"] = new ProtoEnum(one);
        foreach (var one in source.NestedTypes) Add(message.FullName + ".", one, packs, added);
    }

    // Schemas import each other by name; folder and extension do not count.
    private static string PlainName(string path) => Path.GetFileNameWithoutExtension(path.Replace('\\', '/')) + ".proto";

    /// <summary>
    /// With base.proto loaded, an import of common/base.proto becomes base.proto. An import that
    /// matches none of the given texts stays as it is, for the parser to resolve.
    /// </summary>
    private static string Redirect(Match import, Dictionary<string, string> texts)
    {
        var name = PlainName(import.Groups["path"].Value);
        return texts.ContainsKey(name) ? $"{import.Groups["start"].Value}\"{name}\"" : import.Value;
    }

    [GeneratedRegex("""(?<start>\bimport\s+(public\s+|weak\s+)?)"(?<path>[^"\n]*)"(?=\s*;)""")]
    private static partial Regex Import();
}
