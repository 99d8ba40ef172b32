/*
 * Reads a patch, checks its signature, loads the assembly in it and redirects old methods to the
 * static methods that are marked as their replacements. Every pair is matched and checked before
 * the first body changes, and a failure while changing them restores what was there. Harmony does
 * the rewriting: Replace enters the pair in a static dictionary, and CallReplacement, which
 * Harmony calls with only the old method at hand, looks the new one up there.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using HarmonyLib;

namespace Engine.Desktop.Patching;

/// <summary>
/// Installs signed assemblies whose methods take the place of methods of the program. The body of the old method becomes a call of
/// the new one, so that a program without patches pays nothing.
/// </summary>
public sealed class CodePatcher : ICodePatcher
{
    /// <summary>
    /// The signature is r and s side by side, 32 bytes each for a 256-bit curve. The limit for the
    /// assembly is 64 MiB.
    /// </summary>
    private const int SignatureBytes = 64, MostBytes = 64 << 20;
    private static readonly byte[] Mark = [.. "PTCH"u8, 1];

    /// <summary>Looked up while a body is rewritten.</summary>
    private static readonly Dictionary<MethodBase, MethodInfo> Replacements = [];
    private static readonly HarmonyMethod Rewrite = new(typeof(CodePatcher), nameof(CallReplacement));

    private readonly Harmony harmony = new("patches");

    public void Install(Stream patch)
    {
        // ReadSigned throws unless the signature fits, so nothing is loaded from a patch that
        // fails the check.
        var assembly = Assembly.Load(ReadSigned(patch));
        // ToArray runs FindOld for all methods here. A pair that does not match therefore throws
        // while the program is still unchanged.
        var found = assembly.GetTypes()
            .SelectMany(t => t.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(m => m.IsDefined(typeof(ReplacesAttribute)))
            .Select(m => (Old: FindOld(m), New: m))
            .ToArray();

        var before = new List<(MethodBase Old, MethodInfo? New)>();
        try
        {
            foreach (var (old, replacement) in found)
            {
                // Noted before the change, so a Replace that fails halfway is undone too. Null
                // means that the method had its own body.
                before.Add((old, Replacements.GetValueOrDefault(old)));
                Replace(old, replacement);
            }
        }
        catch
        {
            // Order matters when a patch replaces one method twice, with A and then B. The list
            // holds null, then A; walked backwards it ends at null, the state before.
            before.Reverse();
            foreach (var (old, replacement) in before) Replace(old, replacement);
            throw;
        }
    }

    /// <summary>The assembly of a patch that the publisher of this game has signed.</summary>
    private static byte[] ReadSigned(Stream patch)
    {
        var keyFile = Path.Combine(Application.PackagedFolder, "patch.pem");
        if (!File.Exists(keyFile)) throw new CryptographicException("This game takes no patches: it was built without a key");
        using var key = ECDsa.Create();
        key.ImportFromPem(File.ReadAllText(keyFile));

        using var reader = new BinaryReader(patch, System.Text.Encoding.UTF8, leaveOpen: true);
        // A patch is the mark, then 64 bytes of signature, then the assembly up to the end of the
        // stream.
        if (!reader.ReadBytes(Mark.Length).AsSpan().SequenceEqual(Mark)) throw new InvalidDataException("This is no patch");
        var signature = reader.ReadBytes(SignatureBytes);
        // Asks for one byte more than is allowed, so that a patch over the limit shows by its
        // length without being read to the end.
        var assembly = reader.ReadBytes(MostBytes + 1);
        if (assembly.Length > MostBytes) throw new InvalidDataException("The patch is too large");
        if (!key.VerifyData(assembly, signature, HashAlgorithmName.SHA256)) throw new CryptographicException("The patch is not signed by the publisher");
        return assembly;
    }

    private static MethodBase FindOld(MethodInfo replacement)
    {
        var target = replacement.GetCustomAttribute<ReplacesAttribute>()!;
        var name = $"{target.Type.Name}.{target.Method}";
        var forms = target.Type
            .GetMethods(BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(m => m.Name == target.Method && (target.Parameters.Length == 0 || Types(m).SequenceEqual(target.Parameters)))
            .ToArray();
        // Without parameters in the attribute the name alone decides, so a method with several
        // overloads needs them given.
        if (forms.Length != 1) throw new MissingMethodException(forms.Length == 0 ? $"There is no {name}" : $"{name} has {forms.Length} forms");

        var old = forms[0];
        if (old.IsGenericMethod || target.Type.IsGenericType) throw new NotSupportedException($"{name} is generic and cannot be replaced");
        if (old.IsAbstract) throw new NotSupportedException($"{name} has no body");
        // Replacements are static and take the object as their first parameter. Replacing int
        // Bar(string) of a class Foo needs int X(Foo, string); for a struct it is ref Foo, as its
        // methods receive their object by reference.
        var wanted = old.IsStatic ? Types(old) : Types(old).Prepend(old.DeclaringType!.IsValueType ? old.DeclaringType.MakeByRefType() : old.DeclaringType);
        if (replacement.ReturnType != old.ReturnType || !Types(replacement).SequenceEqual(wanted))
            throw new MissingMethodException($"{replacement.Name} does not have the parameters and the result of {name}");
        return old;
    }

    private static IEnumerable<Type> Types(MethodInfo method) => method.GetParameters().Select(p => p.ParameterType);

    private void Replace(MethodBase old, MethodInfo? replacement)
    {
        // Takes away an earlier rewrite first, so that rewrites do not pile up. With a null
        // replacement this alone brings the old body back.
        harmony.Unpatch(old, HarmonyPatchType.Transpiler, harmony.Id);
        Replacements.Remove(old);
        if (replacement is null) return;
        // Must come before Patch, which runs CallReplacement during the call.
        Replacements[old] = replacement;
        harmony.Patch(old, transpiler: Rewrite);
    }

    /// <summary>
    /// Ignores the old instructions. For X(Foo, string) it yields ldarg 0, ldarg 1, call, ret; the
    /// object is argument 0 and so is already among the replacement's parameters. The result of the
    /// call stays on the stack for ret, which is why FindOld insists on equal types.
    /// </summary>
    private static IEnumerable<CodeInstruction> CallReplacement(IEnumerable<CodeInstruction> instructions, MethodBase original)
    {
        var replacement = Replacements[original];
        for (var i = 0; i < replacement.GetParameters().Length; i++) yield return new(OpCodes.Ldarg, i);
        yield return new(OpCodes.Call, replacement);
        yield return new(OpCodes.Ret);
    }
}
