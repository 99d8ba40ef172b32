/*
 * Shows drops and damage numbers for the defenders of the running battle. SetData and OnStart
 * subscribe to the enemies present at that moment. A death makes each enabled kind spawn a drop,
 * which a timer later hands to Fly; a trail then replaces it, moves to the box and flashes the
 * light there. Objects load through Spawn, whose callbacks may come late, so they check again what
 * still exists. The pool and the timer tag tie everything to this component, and OnDestroy clears
 * both.
 */
using static BattleDef;

/// <summary>
/// Over a battle that runs behind a screen: beaten enemies drop things, which fly into the reward box, and their damage
/// floats. The scripts choose the kinds of drops.
/// </summary>
public sealed partial class AfkShowDropEff : Component
{
    private const string PoolName = "AfkEff";
    /// <summary>
    /// Shared by the timers of all drops, so that OnDestroy can remove them together.
    /// </summary>
    private const int TimerTag = 135;
    private const float SecondsOnGround = 2, SecondsToBox = 1;
    private const long BoxLightRow = 20;

    /// <summary>
    /// Each kind takes a drop row, a trail row and a sideways shift. A drop at x 100 sends its
    /// trails off from 70, 100 or 130. The paths are looked up while the component is constructed,
    /// so the tables must be loaded by then.
    /// </summary>
    private readonly DropKind[] kinds = [new(14, 19, -30), new(15, 18, 0), new(16, 19, 30)];
    private readonly string BoxLightPath = PathOf(BoxLightRow);

    private readonly Subscriptions heard = new();
    private BattleScene? Scene;
    private Transform? BoxLightEff, box, TipsView;

    /// <summary>Follows the enemies that stand in the battle now.</summary>
    public void SetData(bool eff1, bool eff2, bool eff3)
    {
        (kinds[0].IsOn, kinds[1].IsOn, kinds[2].IsOn) = (eff1, eff2, eff3);
        // The old subscriptions end first; otherwise a second call would make every death drop its
        // things twice.
        RemoveEvent();
        Scene = BattleManager.Inst.Scene;
        AddEvent();
    }

    public void AddEvent()
    {
        // Covers only the enemies standing now. Those of a later wave are followed after the next
        // SetData.
        foreach (var enemy in Defenders)
        {
            heard.Add<Fighter>(enemy, ESceneObjectViewEvent.Die, OnDie);
            heard.Add<PropChange>(enemy, ESceneObjectViewEvent.Prop, OnPropChange);
        }
    }

    public void RemoveEvent() => heard.End();

    protected override void OnStart()
    {
        Scene = BattleManager.Inst.Scene;
        box = Transform.Parent != null ? Transform.Parent.Find("@_obj_box") : null;
        FPoolManager.Instance.CreatePool(PoolName);
        Spawn(BoxLightPath, box, light =>
        {
            BoxLightEff = light;
            light.LocalPosition = Vector3.Zero;
            light.Show(false);
        });
        TipsView = Transform.Parent != null ? Transform.Parent.Find("@_obj_TipsView") : null;
        // SetData may have subscribed already, so this starts over instead of adding a second set.
        RemoveEvent();
        AddEvent();
    }

    protected override void OnDestroy()
    {
        RemoveEvent();
        (Scene, box, TipsView) = (null, null, null);
        // Drops still waiting on the ground would otherwise fly after the component has gone.
        TimerManager.RemoveAllTimer(TimerTag);
        // The pool manager may have gone first, and then there is nothing left to clean.
        if (FPoolManager.Instance is not { } pools) return;
        pools.CleanPool(PoolName);
        pools.DestroyPool(PoolName);
    }

    private Fighter?[] Defenders => Scene?.Battle.Defenders?.AllFighters ?? [];

    /// <summary>
    /// A missing row gives an empty path, which Spawn ignores, so that effect just doesn't appear.
    /// </summary>
    private static string PathOf(long row) => ConfigManager.Instance.GetConfigFromDic<fight_effect_cfg>(row)?.Path ?? "";

    private void OnDie(Fighter fighter)
    {
        if (BattleManager.Inst.GetSceneObject<FighterView>(fighter.Uid) is not { } view) return;
        foreach (var kind in kinds)
        {
            if (kind.IsOn) Drop(kind, view);
        }
    }

    private void Drop(DropKind kind, FighterView view) => Spawn(kind.Drop, Transform, drop =>
    {
        // The view may have been destroyed while the drop was loading. Without a place to put it,
        // the drop goes back to the pool.
        if (view == null)
        {
            FPoolManager.Instance.PutInPool(drop, PoolName);
            return;
        }
        BattleFighterTopView.World2UI(view.Transform.Position, drop as UiRect, Transform as UiRect);
        TimerManager.AddTimer(SecondsOnGround, () => Fly(kind, drop), once: true, ignoreScale: false, TimerTag);
    });

    /// <summary>The trails fan out, so that they can be told apart.</summary>
    private void Fly(DropKind kind, Transform drop) => Spawn(kind.Trail, Transform, trail =>
    {
        if (drop != null)
        {
            // The position is read before the drop returns to the pool, where it may be reused.
            trail.LocalPosition = drop.LocalPosition + new Vector3(kind.Shift, 0, 0);
            FPoolManager.Instance.PutInPool(drop, PoolName);
        }
        // Without a box there is no goal, so the trail goes straight back.
        if (trail is not UiRect flying || box == null)
        {
            FPoolManager.Instance.PutInPool(trail, PoolName);
            return;
        }
        var goal = new Vector2(box.LocalPosition.X, box.LocalPosition.Y);
        Tweens.To(flying, () => flying.AnchoredPosition, at => flying.AnchoredPosition = at, goal, SecondsToBox).OnComplete(() =>
        {
            // Hidden first, so that showing it is a real change even if the light is still on from
            // an earlier trail.
            BoxLightEff.Show(false);
            BoxLightEff.Show(true);
            FPoolManager.Instance.PutInPool(flying, PoolName);
        });
    });

    private void OnPropChange(PropChange change)
    {
        // Only changes of Hp with an amount of zero or more float: 0 passes, -5 doesn't.
        if (change is not { Prop: EFightProp.Hp, Shown.Amount: >= 0 }) return;
        if (TipsView != null && TipsView.Node.Get<BattleTipsView>() is { } tips) tips.ShowTips(BattleManager.Inst.GetSceneObject<FighterView>(change.Fighter.Uid), change.Shown.Amount, change.IsCritical);
    }

    private void Spawn(string path, Transform? parent, Action<Transform> arrived)
    {
        if (string.IsNullOrEmpty(path)) return;
        FPoolManager.Instance.LoadObjectFromPool(path, parent, (_, effect) =>
        {
            if (effect == null) return;
            // A destroyed component compares equal to null. Its pool has been destroyed with it,
            // so the late object is destroyed instead of returned.
            if (this == null)
            {
                effect.Node.Destroy();
                return;
            }
            effect.Node.GetOrAdd<UIParticleOrderChange>();
            arrived(effect);
        }, PoolName);
    }

    /// <summary>What lies where an enemy fell, and what flies from there.</summary>
    private sealed class DropKind(long dropRow, long trailRow, float shift)
    {
        /// <summary>
        /// Resolved once for each kind, so a death needs no table lookup.
        /// </summary>
        public readonly string Drop = PathOf(dropRow), Trail = PathOf(trailRow);
        public readonly float Shift = shift;
        public bool IsOn;
    }
}
