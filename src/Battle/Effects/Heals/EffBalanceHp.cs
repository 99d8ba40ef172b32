using static BattleDef;

public sealed class EffBalanceHpCfg(battle_effect_cfg row) : EffectCfg<EffBalanceHp>(row);

/// <summary>Keeps all who carry it from the same author at the same part of their hit points.</summary>
public sealed class EffBalanceHp : BaseEffect
{
    public Fighter? Defense;

    public override void OnBegin() => Defense = BindSceneObject as Fighter;

    /// <summary>Only the author's own one balances.</summary>
    public override bool OnUpdate()
    {
        if (Attack != null && Defense != null && Attack.Uid == Defense.Uid) DoBalance();
        return IsLastTime;
    }

    public override void OnEnd()
    {
        Attack = null;
        Defense = null;
    }

    private void DoBalance()
    {
        var skill = data;
        var holders = TakeHolders(true);
        holders.lst.RemoveAll(static holder => holder.IsDie); // who has just been killed is still listed
        var sum = 0.0;
        for (var i = 0; i < holders.Count; i++)
        {
            var most = holders[i].Data[EFightProp.MaxHp];
            sum += most < 1 ? 0 : (double)holders[i].Data[EFightProp.Hp] / most;
        }
        var mean = sum / holders.Count;
        for (var i = 0; i < holders.Count && holders.Count >= 2; i++)
            holders[i].SetHpForce((long)((mean * holders[i].Data[EFightProp.MaxHp]) + 0.5), skill, true);
        Scene.Pool.Release(holders);
    }
}
