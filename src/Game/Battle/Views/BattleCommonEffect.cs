/// <summary>
/// Decides what a figure looks like when several effects change its materials: the newest one is seen, and when it goes the one
/// below comes back.
/// </summary>
public sealed class BattleCommonEffect
{
    private const int MainModel = 0;

    /// <summary>By fighter; then one pile for each of its figures, the last entry on top.</summary>
    private readonly Dictionary<long, List<List<EffectEntity>>> dicEffect = [];

    public void Init(Action<bool>? callback) => Dispose();

    public void Dispose() => dicEffect.Clear();

    /// <param name="id">Of the view that asks.</param>
    /// <param name="index">0 is the figure, 1 the transformed one.</param>
    public void StartEffect(string id, BaseEffectViewDef EffectType, Node? target, long fighterUid, int index, float args, float R, float G, float B)
    {
        if (!dicEffect.TryGetValue(fighterUid, out var piles)) dicEffect[fighterUid] = piles = [];
        while (piles.Count <= index) piles.Add([]);
        var pile = piles[index];
        if (pile is [.., var covered]) TakeOff(target, covered);
        var entry = new EffectEntity(id, EffectType, args, R, G, B);
        pile.Add(entry);
        Show(target, entry);
    }

    public void RemoveEffect(string id, Node? target, long fighterUid, int index)
    {
        if (target is null || !dicEffect.TryGetValue(fighterUid, out var piles) || index >= piles.Count) return;
        var pile = piles[index];
        var place = pile.FindIndex(entry => entry.id == id);
        if (place < 0) return;
        var isTop = place == pile.Count - 1;
        if (isTop) TakeOff(target, pile[place]);
        pile.RemoveAt(place);
        if (isTop && pile is [.., var next]) Show(target, next);
    }

    /// <summary>A figure that arrives late looks as its fighter does by now.</summary>
    public void OnFighterModelLoaded(Node? target, long fighterUid)
    {
        if (!dicEffect.TryGetValue(fighterUid, out var piles) || piles.Count == 0 || piles[MainModel] is not [.., var top]) return;
        TakeOff(target, top);
        Show(target, top);
    }

    private static void Show(Node? target, EffectEntity entry)
    {
        if (target == null) return;
        var materials = CommonEffect.Instance;
        switch (entry.EffectType)
        {
            case BaseEffectViewDef.EffFreeze:
                materials.StartRoleFrozenEffect(target);
                break;
            case BaseEffectViewDef.EffStone:
                materials.StartRoleStoneEffect(target);
                break;
            case BaseEffectViewDef.EffTranslucent or BaseEffectViewDef.EffGhost:
                materials.StartRoleInvisibleEffect(target);
                materials.UpdateRoleVisibleIndensity(target, entry.args, entry.R, entry.G, entry.B);
                break;
        }
    }

    /// <summary>Tinted figures have copies of their materials, which go with the tint.</summary>
    private static void TakeOff(Node? target, EffectEntity entry)
    {
        if (target != null)
            CommonEffect.Instance.RestoreChangeMatSharedMaterials(target, entry.EffectType is BaseEffectViewDef.EffTranslucent or BaseEffectViewDef.EffGhost);
    }

    public sealed record EffectEntity(string id, BaseEffectViewDef EffectType, float args, float R, float G, float B);
}
