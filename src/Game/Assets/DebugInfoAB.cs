/*
 * Lets a marker node point at the bundle it stands for.
 */
namespace ResourceLoad;

public sealed class DebugInfoAB : DebugInfo
{
    [NotStored] public HAssetBundle? mHAssetbundle;
}
