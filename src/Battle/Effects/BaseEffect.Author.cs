using static BattleDef;

// What effects of many kinds need to know of their author and of others who carry the same effect.
public abstract partial class BaseEffect
{
    /// <summary>
    /// Copies the author's numbers: as they were when the missile left, for missiles that say so; as they were when the
    /// cast began, once the author is dead.
    /// </summary>
    protected void TakeAttackProps(Fighter author)
    {
        AttackProps ??= GetNewAttackProps();
        if (parent is EffMissle { Cfg.UseBornAttribute: true } missile) missile.NowProps.CopyTo(AttackProps, 0);
        else if (missileRemains?.NowProps is { } atLaunch) atLaunch.CopyTo(AttackProps, 0);
        else if (author.IsDie && data != null) data.NowProps.CopyTo(AttackProps, 0);
        else author.Data.CopyNowPropTo(AttackProps, AttackProps.Length);
    }

    /// <summary>
    /// The fighters who carry the same effect from the same author, in the order of the battle; on loan from the pool.
    /// </summary>
    protected FighterList TakeHolders(bool withBearer = false)
    {
        var holders = Scene.Pool.Create<FighterList>();
        var fighters = Scene.Battle.AllFighters;
        for (var i = 0; i < fighters.Count; i++)
        {
            var fighter = fighters[i];
            if ((withBearer || !ReferenceEquals(fighter, BindSceneObject)) && fighter.Effect.GetAloneEffect(AloneSid, true)?.AuthorUid == AuthorUid)
                holders.Add(fighter);
        }
        return holders;
    }

    /// <summary>The side of the author in this battle.</summary>
    protected long AverageOfSide(ETeamAvgProp prop) => Attack == null ? 0 : Scene.Battle.GetTeamData(Attack.TeamType)?.GetAvgData(prop) ?? 0;

    /// <summary>Whom the author has recorded under the index. Without a record the effect ends.</summary>
    protected Fighter? FindRecorded(int index)
    {
        var records = Attack?.Data.RecordAttributeFighter;
        if (records != null && records.TryGetValue(index, out var uid) && Scene.GetSceneObject(uid) is Fighter recorded) return recorded;
        BindSceneObject.Effect.ClearEffect(Sid);
        return null;
    }

    /// <summary>None for a type that names no attribute.</summary>
    protected static long? ReadRecorded(Fighter recorded, int type) => type switch
    {
        1 => recorded.Data[EFightProp.MaxHp],
        2 => recorded.Data[EFightProp.Hp],
        3 => recorded.Data[EFightProp.Atk],
        4 => recorded.Data[EFightProp.Def],
        _ => null,
    };
}
