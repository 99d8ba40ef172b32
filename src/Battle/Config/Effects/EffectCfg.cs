using static BattleDef;

/// <summary>
/// The configuration of one kind of effect. Its constructor reads the row's parameters once; <see cref="Fill"/> hands them to
/// each effect that it makes. With too few parameters one line is logged and all of them read as 0.
/// </summary>
public abstract class EffectCfg<T> : battle_effect_cfg where T : BaseEffect
{
    private readonly double[] values;
    private readonly EFightState[] refusals;

    /// <param name="row">The row of the table.</param>
    /// <param name="needs">The least number of parameters.</param>
    /// <param name="refusals">Nothing is made on a target in one of these states.</param>
    protected EffectCfg(battle_effect_cfg row, int needs = 0, params EFightState[] refusals) : base(row)
    {
        this.refusals = refusals;
        values = row.Params.Length >= needs ? row.Params : [];
        if (row.Params.Length < needs) Log.Error($"[{GetType().Name}]Params err length.");
    }

    protected int ParamCount => values.Length;

    public sealed override BaseEffect? Create(SceneObject target, long authorUid, SkillData? data, BaseEffect? parent)
    {
        if (Refuses(target, authorUid)) return null;

        var effect = target.Scene.Pool.Create<T>();
        effect.SetBaseData(this, parent, data);
        effect.BindSceneObject = target;
        effect.AuthorUid = authorUid;
        effect.Scene = target.Scene;
        Fill(effect);
        return effect;
    }

    /// <summary>Whether somebody's state rules the effect out.</summary>
    protected virtual bool Refuses(SceneObject target, long authorUid)
    {
        foreach (var state in refusals)
        {
            if (target.HasState(state)) return true;
        }
        return false;
    }

    /// <summary>Hands the parameters to a new effect.</summary>
    protected virtual void Fill(T effect)
    {
    }

    /// <summary>The parameter as it stands; 0 beyond the last.</summary>
    protected double Plain(int index) => index < values.Length ? values[index] : 0;

    /// <summary>In ten-thousandths.</summary>
    protected long TenThousandths(int index) => BattleScene.FloatToLong(Plain(index));

    /// <summary>Cut toward zero.</summary>
    protected int Whole(int index) => (int)Plain(index);

    protected long Long(int index) => (long)Plain(index);

    protected int Rounded(int index) => (int)BattleScene.Round(Plain(index));

    /// <summary>All parameters from one on.</summary>
    protected TItem[] ListFrom<TItem>(int start, Converter<double, TItem> convert) =>
        start < values.Length ? Array.ConvertAll(values[start..], convert) : [];

    protected long[] LongsFrom(int start) => ListFrom(start, value => (long)value);

    protected int[] WholesFrom(int start) => ListFrom(start, value => (int)value);
}
