/*
 * Lets a marker node point at the resource it stands for.
 */
namespace ResourceLoad;

public sealed class DebugInfoRes : DebugInfo
{
    [NotStored] public HRes? mRes;
}
