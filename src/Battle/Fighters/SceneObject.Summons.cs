public abstract partial class SceneObject
{
    public Fighter? Summoner;

    /// <summary>Who is credited for what this summon does.</summary>
    public Fighter? Author;

    public ulong SummonCardSkill;
    public summon_cfg? SummonCfg;

    /// <summary>What it has summoned, each with the effect that binds it.</summary>
    public readonly FastIterationDictionary<Fighter, BaseEffect> Slaves = new();

    /// <summary>Registering a slave once more replaces the effect that binds it.</summary>
    public void AddSlave(Fighter? slave, BaseEffect eff)
    {
        if (slave == null) return;

        if (slave.IsDie && Slaves.TryGetValue(slave, out var old))
        {
            old.BindSceneObject.Effect.ClearEffect(old.Sid, false, false, false, null);
            slave.IsDie = true;
        }
        Slaves[slave] = eff;
    }

    public void RemoveSlave(Fighter? slave)
    {
        if (slave != null) Slaves.Remove(slave);
    }

    /// <summary>The slaves that one kind of summon has brought.</summary>
    public FastIterationDictionary<Fighter, BaseEffect> GetSlave(long aloneSid)
    {
        var slaves = new FastIterationDictionary<Fighter, BaseEffect>();
        for (var i = 0; i < Slaves.Count; i++)
        {
            if (Slaves.Values[i].AloneSid == aloneSid) slaves.Add(Slaves.Keys[i], Slaves.Values[i]);
        }
        return slaves;
    }
}
