using System.Collections;
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using Engine.Desktop.Patching;
using Engine.Tests;

namespace Engine.Desktop.Tests.Patching;

public sealed class CodePatcherTests : IDisposable
{
    private readonly TestWorld world = new();
    private readonly CodePatcher patcher = new();
    private readonly ECDsa publisher = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public CodePatcherTests()
    {
        Directory.CreateDirectory(Application.PackagedFolder);
        File.WriteAllText(Path.Combine(Application.PackagedFolder, "patch.pem"), publisher.ExportSubjectPublicKeyInfoPem());
    }

    public void Dispose()
    {
        publisher.Dispose();
        world.Dispose();
    }

    [Fact]
    public void Replaces_every_kind_of_method_also_after_it_has_run()
    {
        var game = new Game();
        Assert.Equal("static fixed virtual private property routine", Tell(game));
        for (var i = 0; i < 100; i++) Tell(game);

        patcher.Install(Patch(publisher, nameof(Game.Static), nameof(Game.Fixed), nameof(Game.Virtual), "Private", "get_Property", nameof(Game.Routine)));
        Assert.Equal("new new new new new new", Tell(game));
        Assert.Equal("new base", new Derived().Virtual());
    }

    [Fact]
    public void A_later_patch_wins()
    {
        patcher.Install(Patch(publisher, [nameof(Twice.Word)], typeof(Twice), "first"));
        Assert.Equal("first", Twice.Word());
        patcher.Install(Patch(publisher, [nameof(Twice.Word)], typeof(Twice), "second"));
        Assert.Equal("second", Twice.Word());
    }

    [Theory]
    [InlineData("a flipped byte", typeof(CryptographicException))]
    [InlineData("a foreign key", typeof(CryptographicException))]
    [InlineData("no key", typeof(CryptographicException))]
    [InlineData("a missing method", typeof(MissingMethodException))]
    [InlineData("a generic method", typeof(NotSupportedException))]
    [InlineData("a wrong result", typeof(MissingMethodException))]
    [InlineData("cut off", typeof(CryptographicException))]
    public void Nothing_of_a_bad_patch_is_installed(string fault, Type error)
    {
        using var stranger = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        string[] methods = fault switch
        {
            "a missing method" => ["One", "Missing", "Two"],
            "a generic method" => ["One", "Generic"],
            "a wrong result" => ["One", "Number"],
            _ => ["One", "Two"],
        };
        var patch = Patch(fault == "a foreign key" ? stranger : publisher, methods, typeof(Whole), "new").ToArray();
        if (fault == "a flipped byte") patch[^5] ^= 1;
        if (fault == "cut off") patch = patch[..50];
        if (fault == "no key") File.Delete(Path.Combine(Application.PackagedFolder, "patch.pem"));

        Assert.IsType(error, Record.Exception(() => patcher.Install(new MemoryStream(patch))));
        Assert.Equal(("one", "two"), (Whole.One(), Whole.Two()));
    }

    private static string Tell(Game game) => $"{Game.Static()} {game.Fixed()} {game.Virtual()} {game.CallPrivate()} {game.Property} {Run(game.Routine())}";

    private static string Run(IEnumerator routine)
    {
        var text = "";
        while (routine.MoveNext()) text += routine.Current;
        return text;
    }

    private static MemoryStream Patch(ECDsa key, params string[] methods) => Patch(key, methods, typeof(Game), "new");

    /// <summary>An assembly whose methods all give the same word, signed as the content builder does it.</summary>
    private static MemoryStream Patch(ECDsa key, string[] methods, Type type, string word)
    {
        var builder = new PersistedAssemblyBuilder(new("Patch" + Guid.NewGuid().ToString("N")), typeof(object).Assembly);
        var changes = builder.DefineDynamicModule("Patch").DefineType("Changes", TypeAttributes.Public | TypeAttributes.Abstract | TypeAttributes.Sealed);
        var attribute = typeof(ReplacesAttribute).GetConstructors()[0];
        foreach (var name in methods)
        {
            var old = type.GetMethod(name, BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
            var isRoutine = old?.ReturnType == typeof(IEnumerator);
            var method = changes.DefineMethod(name, MethodAttributes.Public | MethodAttributes.Static,
                isRoutine ? typeof(IEnumerator) : typeof(string), old is { IsStatic: false } ? [type] : []);
            method.SetCustomAttribute(new CustomAttributeBuilder(attribute, [type, name, Type.EmptyTypes]));
            var code = method.GetILGenerator();
            code.Emit(OpCodes.Ldstr, word);
            if (isRoutine) code.Emit(OpCodes.Callvirt, typeof(IEnumerable).GetMethod(nameof(IEnumerable.GetEnumerator))!);
            code.Emit(OpCodes.Ret);
        }
        changes.CreateType();
        var assembly = new MemoryStream();
        builder.Save(assembly);

        var patch = new MemoryStream();
        patch.Write([.. "PTCH"u8, 1]);
        patch.Write(key.SignData(assembly.ToArray(), HashAlgorithmName.SHA256));
        patch.Write(assembly.ToArray());
        patch.Position = 0;
        return patch;
    }

    public class Game
    {
        public string Property => "property";
        public static string Static() => "static";
        public string Fixed() => "fixed";
        public virtual string Virtual() => "virtual";
        public string CallPrivate() => Private();

        public IEnumerator Routine()
        {
            yield return "rout";
            yield return "ine";
        }

        private string Private() => "private";
    }

    public sealed class Derived : Game
    {
        public override string Virtual() => base.Virtual() + " base";
    }

    public static class Twice
    {
        public static string Word() => "none";
    }

    public static class Whole
    {
        public static string One() => "one";
        public static string Two() => "two";
        public static int Number() => 1;
        public static string Generic<T>() => "generic";
    }
}
