using static BattleDef;

/// <summary>Flies with a missile.</summary>
public sealed class EffectMissleView : BaseEffectView
{
    /// <summary>The missile's own, which still tells where it ended.</summary>
    private BattleTrans? place;

    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        place = (battleTarget as EffMissle)?.Trans;
        bDelaying = IsWaiting(battleTarget);
        base.SetData(battleTarget, viewTarget, cfg);
    }

    public override void OnLoadResComplete(Node? obj)
    {
        Follow();
        base.OnLoadResComplete(obj);
        if (obj == null || IsGone || !bDelaying || BattleTargetEffect is not EffMissle missile) return;
        if (missile.AttackRange is not (EAttackRangeType.None or EAttackRangeType.Missle)) Transform.Forward = QVUtils.ToVector3U(missile.CollideForward);
        ShowInstance(false);
    }

    /// <summary>Its last step leads to whom it hits.</summary>
    public override void Remove()
    {
        if (!IsGone && place is not null) Transform.Position = QVUtils.ToVector3U(place.Pos);
        place = null;
        base.Remove();
    }

    /// <summary>It is there, but does not fly yet.</summary>
    internal static bool IsWaiting(BaseEffect? battleTarget) => battleTarget is EffMissle { DelayTime: > 0 } missile && missile.GetRealTime() < missile.BeginTime;

    protected override void OnUpdate() => Follow();

    private void Follow()
    {
        if (IsGone || BattleTargetEffect is not EffMissle { Trans: { } trans } missile) return;
        var direction = QVUtils.ToVector3U(trans.Direction);
        if (direction != Vector3.Zero) Transform.Forward = direction;
        Transform.Position = QVUtils.ToVector3U(trans.Pos);
        Transform.LocalScale = new(((float)missile.NowAddRangeScale + 1) * (float)scale);
        if (!bDelaying || missile.GetRealTime() < missile.BeginTime) return;
        ShowInstance(true);
        if (BaseCfg is { Sound: > 0 } row) BattleManager.Inst.PlayLuaSound(row.Sound, SoundSpeed);
        bDelaying = false;
    }

    private void ShowInstance(bool isShown)
    {
        if (Transform.ChildCount > 0) Transform.Child(0).Node.Active = isShown;
    }
}
