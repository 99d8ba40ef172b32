/*
 * Gives callers the null test that NodeOf and TransformOf begin with.
 */
namespace Game.Script.Helpers;

public static class EngineObjectExtention
{
    /// <summary>Missing or destroyed.</summary>
    public static bool IsNull(this EngineObject? target) => target == null;
}
