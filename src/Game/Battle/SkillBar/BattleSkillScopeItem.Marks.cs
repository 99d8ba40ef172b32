/*
 * Shows who is met by the aimed skill, with a ring and a foot tag per fighter view, and with the
 * light on the figure and the grey on its bar. The detections call Mark, which takes a ring from
 * its side's queue or clones one, and puts it back when the fighter is outside. Foot tags must be
 * added beforehand through SetArmyFootTag or SetEnemyFootTag; Mark only switches them.
 */
using static BattleDef;

// Rings under those who will be met. They are kept and used again, by side.
public sealed partial class BattleSkillScopeItem
{
    /// <summary>
    /// Rings in use now. A ring is either here or in one of the idle queues, not in both.
    /// </summary>
    private readonly Dictionary<FighterView, Node> dicChooseEffect = [];
    private readonly Dictionary<FighterView, Node> Tags = [];
    private readonly Queue<Node> weChooseEffectList = [], enemyChooseEffectList = [];
    /// <summary>
    /// Working list for HideAllXuanzhongEffect, a field so that it is not allocated anew on each
    /// call.
    /// </summary>
    private readonly List<FighterView> marked = [];

    public void HideAllXuanzhongEffect()
    {
        // The keys are copied first, because HideChooseEffect removes entries from the dictionary
        // they come from.
        marked.Clear();
        marked.AddRange(dicChooseEffect.Keys);
        foreach (var view in marked) HideChooseEffect(view);
    }

    public void HideAllTags()
    {
        // The tags stay in the dictionary, so Mark can show them again without cloning.
        foreach (var tag in Tags.Values) tag.Show(false);
    }

    public void SetArmyFootTag(FighterView? view) => AddTag(view, Army);

    public void SetEnemyFootTag(FighterView? view) => AddTag(view, Enemy);

    /// <summary>
    /// Only forgets the entry, after which AddTag can make a new tag for this view; the node itself
    /// is not touched.
    /// </summary>
    public void RemoveTag(FighterView view) => Tags.Remove(view);

    /// <summary>Who is inside shines in the dimmed light, the others stay dark and grey.</summary>
    public void ChangeLayerOfFighterView(FighterView view, bool isChange)
    {
        // A figure may have a second, transformed body; both get the same light.
        if (view.Loaded != null) CommonEffect.Instance.SetRoleBright(view.Loaded, isChange, true);
        if (view.TransLoaded != null) CommonEffect.Instance.SetRoleBright(view.TransLoaded, isChange, true);
        if (Manager.View == null || Manager.View.fighterTopView is not { } bars || bars == null) return;
        if (bars.GetFighterTopItem(view) is { } bar && bar.Node.Get<TopBarSetGray>(Reach.AllBelow) is { } masks) masks.SetGray(!isChange, bars.GetBuffCount(view));
    }

    /// <summary>
    /// A view without a battle target counts as an enemy.
    /// </summary>
    private static bool IsOwnSide(FighterView view) => view.BindBattleTarget?.TeamType == ETeamType.Attacker;

    private void Mark(FighterView view, bool isInside, double scale)
    {
        if (isInside) ShowChooseEffect(view, (float)scale);
        else HideChooseEffect(view);
        // Independent of the ring: the tag also switches when no ring template exists.
        if (Tags.TryGetValue(view, out var tag)) tag.Show(isInside);
    }

    private void ShowChooseEffect(FighterView view, float size)
    {
        if (!dicChooseEffect.TryGetValue(view, out var mark))
        {
            // Without a template nothing is recorded, so the next call tries again.
            if (TakeMark(IsOwnSide(view)) is not { } taken) return;
            dicChooseEffect[view] = mark = taken;
        }
        mark.Active = true;
        mark.Transform.Position = view.Transform.Position;
        if (mark.Transform.Find("target") is not { } ring) return;
        ring.Position = view.Transform.Position + AboveGround;
        // a mark counts whoever the shape meets, but no ring lies where nobody is to be seen
        ring.LocalScale = IsEligible(view.BindBattleTarget as Fighter) ? new(size, 1, size) : Vector3.Zero;
    }

    private void HideChooseEffect(FighterView view)
    {
        // A view without a ring ends here, so calling twice cannot queue the same ring twice.
        if (!dicChooseEffect.Remove(view, out var mark)) return;
        mark.Active = false;
        (IsOwnSide(view) ? weChooseEffectList : enemyChooseEffectList).Enqueue(mark);
    }

    private Node? TakeMark(bool isOwn)
    {
        // An idle ring comes back inactive and with its old place and size; ShowChooseEffect sets
        // them again.
        if ((isOwn ? weChooseEffectList : enemyChooseEffectList).TryDequeue(out var idle)) return idle;
        var template = isOwn ? ef_we_choose : ef_enemy_choose;
        if (template == null) return null;
        var made = template.Clone(chooseEffRoot);
        KeepBright(made);
        return made;
    }

    private void AddTag(FighterView? view, Node? template)
    {
        // One tag per view: a second call changes nothing, even with the other side's template.
        if (view == null || template == null || view.BindBattleTarget is not { } fighter || Tags.ContainsKey(view)) return;
        var tag = template.Clone(view.Transform);
        tag.Transform.LocalPosition = AboveGround;
        // Size acts as a radius, hence the doubling: Size 0.5 at GlobalScale 1 keeps the
        // template's size, Size 1 at 1.2 gives 2.4 times. It is read once, so later growth reaches
        // the tag only through its parent.
        tag.Transform.LocalScale *= (float)fighter.Size * 2 * (float)fighter.GlobalScale;
        Tags.Add(view, tag);
    }
}
