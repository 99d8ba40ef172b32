using System.IO.Compression;

namespace ContentBuilder.Bundles;

/// <summary>Keeps what a generator has made until one of its sources changes.</summary>
public sealed class StepCache(string folder, Sources sources)
{
    public IReadOnlyList<Asset> Get(string name, IEnumerable<string> madeFrom, Func<IEnumerable<Asset>> make)
    {
        string label = name.Replace('/', '_'), file = Path.Combine(folder, $"{label}.{sources.Sum(madeFrom)}");
        if (File.Exists(file)) return Read(file);
        Asset[] assets = [.. make()];
        Directory.CreateDirectory(folder);
        foreach (var old in Directory.GetFiles(folder, label + ".*")) File.Delete(old);
        var half = Path.Combine(folder, $"~{label}");
        Write(half, assets);
        File.Move(half, file, overwrite: true);
        return assets;
    }

    private static void Write(string file, Asset[] assets)
    {
        using var writer = new BinaryWriter(new BrotliStream(File.Create(file), CompressionLevel.Fastest));
        writer.Write(assets.Length);
        foreach (var asset in assets)
        {
            writer.Write(asset.Path);
            writer.Write(asset.Kind);
            writer.Write(asset.Bundle);
            writer.Write(string.Join('\n', asset.Uses));
            writer.Write(asset.Content.Length);
            writer.Write(asset.Content);
        }
    }

    private static Asset[] Read(string file)
    {
        using var reader = new BinaryReader(new BrotliStream(File.OpenRead(file), CompressionMode.Decompress));
        var assets = new Asset[reader.ReadInt32()];
        for (var i = 0; i < assets.Length; i++)
        {
            string path = reader.ReadString(), kind = reader.ReadString(), bundle = reader.ReadString(), uses = reader.ReadString();
            assets[i] = new Asset(path, kind, reader.ReadBytes(reader.ReadInt32())) { Bundle = bundle, Uses = uses == "" ? [] : uses.Split('\n') };
        }
        return assets;
    }
}
