public sealed partial class BattleScene
{
    /// <summary>
    /// A hit heals, the heal becomes a hit, that hit heals again. Nothing in the tables ends such a chain, so it is cut here.
    /// </summary>
    public const int MaxNesting = 64;

    private int nesting;
    private bool isCut;

    /// <summary>
    /// Asked by every hit and every new effect before it does anything. False: do nothing at all. Once a chain is cut,
    /// nothing new starts until it has unwound, since chains also branch.
    /// </summary>
    public bool TryNest(BaseEffect effect)
    {
        if (isCut) return false;

        if (nesting == MaxNesting)
        {
            isCut = true;
            Log.Error($"[BattleScene] endless chain cut at effect {effect.AloneSid} of skill {effect.data?.Sid ?? 0}, from {effect.AuthorUid} on {effect.BindSceneObject?.Uid ?? 0}");
            return false;
        }
        nesting++;
        return true;
    }

    /// <summary>Ends what <see cref="TryNest"/> has allowed; not called after a refusal.</summary>
    public void Unnest()
    {
        nesting--;
        if (nesting == 0) isCut = false;
    }
}
