using static BattleDef;

public partial class BaseEffectView
{
    private const float DetachDelay = 0.01f;

    private bool isDelayRemove;

    /// <summary>Ends the view. What its row allows to linger stays for a while, unless the bout or the battle is over.</summary>
    public virtual void Remove()
    {
        if (IsGone) return;
        StopDecorating();
        IsDisposed = true;
        if (Running && dRemoveDelayTime > Least && Target?.Scene?.Battle.BattleSettlement != true && World?.Battle.BoutCount == CreateInBout)
        {
            isDelayRemove = true;
            TimerManager.AddTimer((float)dRemoveDelayTime, OnDelayRemoveTimer, true, false, 0);
        }
        else Vanish();
        RemoveChildren();
    }

    /// <summary>Whoever still lingers goes now.</summary>
    public void RemoveDelay()
    {
        if (!isDelayRemove) return;
        TimerManager.RemoveTimer(OnDelayRemoveTimer);
        Vanish();
        isDelayRemove = false;
    }

    /// <summary>Lets go of everything, once the instances are back.</summary>
    public virtual void Clear()
    {
        if (BaseCfg is { Sound: > 0 } row && BattleManager.IsBattleRun) BattleManager.Inst.StopLuaSound(row.Sound);
        RemoveChildren();
        LoadObj = null;
        LoadChainObjs.Clear();
        (BaseCfg, Data, ViewTarget, AI) = (null, null, null, null);
        effect = default;
        SpeedController.Clear();
        lstEffDelayRun.Clear();
        CreateInBout = 0;
        bDelaying = false;
    }

    protected override void OnDestroy()
    {
        if (Application.IsQuitting) return;
        try
        {
            if (!IsDisposed) Remove();
            else if (isDelayRemove) RemoveDelay();
        }
        catch (Exception e)
        {
            GameConsole.Warning($"[BaseEffectView]OnDestroy {e.Message}");
        }
    }

    /// <summary>A view that doesn't depend on its effect leaves it right after it has begun.</summary>
    protected void DetachIndependent(base_effect_view_cfg row)
    {
        if (LastType != EffectViewLastType.Independent) return;
        if (dRemoveDelayTime > Least) TimerManager.AddTimer(DetachDelay, LeaveEffect, true, false, 0);
        else if (row.RemoveDelayTime < Least) Log.Error($"[BaseEffectView] {row.id} The Independent eff's dRemoveDelayTime is zero.");
    }

    private void LeaveEffect()
    {
        if (IsGone) return;
        if (ViewTarget != null && ViewTarget.Effects.TryGetValue(effectSid, out var root) && ReferenceEquals(root, this)) ViewTarget.RemoveBaseEffectView(effectSid, this);
        else Remove();
    }

    private void StopDecorating()
    {
        heard.End();
        if (ViewTarget != null) ViewTarget.RemoveDicEffectView(this);
    }

    private void OnDelayRemoveTimer()
    {
        // at the end of a battle its controller clears what lingers
        if (!isDelayRemove || Target?.Scene?.Battle.BattleSettlement == true) return;
        Vanish();
        isDelayRemove = false;
    }

    private void OnBreak() => dRemoveDelayTime = 0;

    private void Vanish()
    {
        PutInPool();
        if (this != null) Node.Destroy();
        Clear();
    }

    private void RemoveChildren()
    {
        var old = childs;
        childs = null;
        foreach (var child in old ?? [])
            if (child != null) child.Remove();
    }
}
