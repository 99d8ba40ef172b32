using System.Security.Cryptography;

namespace ContentBuilder.Bundles;

/// <summary>Signs code patches and updates. The key is made at the first build.</summary>
public sealed class Publisher : IDisposable
{
    private readonly ECDsa key;

    public Publisher(string keyFile)
    {
        key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        if (File.Exists(keyFile))
        {
            key.ImportFromPem(File.ReadAllText(keyFile));
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(keyFile)!);
        // half a key would end every later build
        var half = keyFile + "~";
        File.WriteAllText(half, key.ExportECPrivateKeyPem());
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(half, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        File.Move(half, keyFile, overwrite: true);
        Console.WriteLine($"New publisher's key: {keyFile}. Keep a copy, without it no game that is handed out can be updated");
    }

    public byte[] PublicHalf => System.Text.Encoding.ASCII.GetBytes(key.ExportSubjectPublicKeyInfoPem() + "\n");

    public byte[] Sign(byte[] content) => key.SignData(content, HashAlgorithmName.SHA256);

    /// <summary>An assembly as the game takes it.</summary>
    public byte[] SignPatch(byte[] assembly) => [.. "PTCH"u8, 1, .. Sign(assembly), .. assembly];

    public void Dispose() => key.Dispose();
}
