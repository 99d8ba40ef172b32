using System.Reflection.Metadata;

namespace Game.App.Buffers;

public sealed partial class FBytes
{
    private static readonly Dictionary<string, Type> BasicTypes = new Type[]
    {
        typeof(object), typeof(bool), typeof(byte), typeof(sbyte), typeof(short), typeof(ushort), typeof(int), typeof(uint), typeof(long),
        typeof(ulong), typeof(char), typeof(float), typeof(double), typeof(string), typeof(FBytes),
    }.ToDictionary(static type => type.FullName!);

    /// <summary>
    /// The bytes may name what was declared, basic kinds, classes of the registered modules, and arrays, lists and
    /// dictionaries of these. Nothing else is ever made.
    /// </summary>
    private Type ReadType(Type declared)
    {
        var name = ReadString()!;
        if (name == declared.FullName) return declared;
        if (!TypeName.TryParse(name, out var parsed) || Resolve(parsed) is not { } type) throw new InvalidDataException("not found type data");
        if (!declared.IsAssignableFrom(type)) throw new InvalidDataException($"FBytes: {name} is no {declared}");
        return type;
    }

    private static Type? Resolve(TypeName name)
    {
        if (name.IsArray)
        {
            var element = Resolve(name.GetElementType());
            return name.IsSZArray ? element?.MakeArrayType() : element?.MakeArrayType(name.GetArrayRank());
        }
        if (name.IsConstructedGenericType)
        {
            var arguments = name.GetGenericArguments().Select(Resolve).ToArray();
            if (Array.Exists(arguments, static argument => argument is null)) return null;
            var definition = name.GetGenericTypeDefinition().FullName;
            if (definition == typeof(List<>).FullName) return typeof(List<>).MakeGenericType(arguments!);
            return definition == typeof(Dictionary<,>).FullName ? typeof(Dictionary<,>).MakeGenericType(arguments!) : null;
        }
        if (BasicTypes.TryGetValue(name.FullName, out var basic)) return basic;
        return Runtime.AssemblyList.Select(module => module.GetType(name.FullName)).FirstOrDefault(static type => type is not null);
    }
}
