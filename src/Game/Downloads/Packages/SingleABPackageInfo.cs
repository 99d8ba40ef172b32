/*
 * Describes a package with exactly one bundle, so the package's own path answers for any index.
 */
namespace Game.Downloads.Packages;

/// <summary>The file is a bundle.</summary>
public sealed class SingleABPackageInfo : PackageInfo
{
    public override int AbCount => 1;
    public override bool Packed => false;
    internal override byte Kind => 0;

    public override string GetAbPathByIndex(int index) => Path;
}
