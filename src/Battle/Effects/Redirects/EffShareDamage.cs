using static BattleDef;

public sealed class EffShareDamageCfg : EffectCfg<EffShareDamage>
{
    public readonly int ShareType;

    public EffShareDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        ShareType = Whole(0);
    }

    protected override void Fill(EffShareDamage effect) => effect.ShareType = ShareType;
}

/// <summary>Spreads the bearer's damage evenly over all who carry the same effect from the same author.</summary>
public sealed class EffShareDamage : BaseDamageTransEffect
{
    /// <summary>0: every bearer shares. 1: only the author does.</summary>
    public int ShareType;

    public override void OnBegin()
    {
        Attack = Scene.GetSceneObject(AuthorUid) as Fighter;
        Defense = BindSceneObject as Fighter;
        Raise(MinusTriggerEffectState.EffShareDamage);
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>Returns what the bearer keeps. What the division leaves over is lost.</summary>
    public long DoShareDamage(Fighter fighterAttack, long dmgFinal)
    {
        if (ShareType != 0 && (ShareType != 1 || BindSceneObject.Uid != AuthorUid)) return dmgFinal;

        var holders = TakeHolders();
        var share = dmgFinal / (holders.Count + 1);
        for (var i = 0; i < holders.Count; i++) CaculateTransDmgFinal(fighterAttack, holders[i], share);
        Scene.Pool.Release(holders);
        return share;
    }
}
