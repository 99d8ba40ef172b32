using static BattleDef;

namespace Client.Tests;

/// <summary>What one sees of a fight, frame by frame.</summary>
internal static class SeenFight
{
    /// <param name="Values">Hit points, places, magic and deaths.</param>
    /// <param name="Told">One line an event.</param>
    public readonly record struct Moment(int Values, string[] Told);

    /// <param name="fight">The fight.</param>
    /// <param name="isTold">Without the lines it runs much faster.</param>
    /// <param name="marker">This effect marks its bearers and does nothing else.</param>
    public static IEnumerable<Moment> Play(i_fight_arg fight, bool isTold, battle_effect_cfg? marker = null)
    {
        var scene = HeadlessBattle.Create(fight);
        if (marker != null) Weaken(scene, marker);
        var text = new StringWriter();
        if (isTold) _ = new BattleEventText(scene, text);
        HeadlessBattle.Start(scene);
        while (!scene.Battle.BattleOver)
        {
            scene.OnUpdate();
            yield return new Moment(ValuesOf(scene), text.ToString().Split('\n'));
            text.GetStringBuilder().Clear();
        }
    }

    private static int ValuesOf(BattleScene scene)
    {
        var values = new HashCode();
        values.Add((scene.Battle.Attackers?.Sp, scene.Battle.Defenders?.Sp));
        foreach (var fighter in scene.Battle.AllFighters) values.Add((fighter.Data[EFightProp.Hp], fighter.Mp, fighter.Trans.Pos, fighter.IsDie));
        return values.ToHashCode();
    }

    /// <summary>Every fight makes its own configurations, so others may run meanwhile.</summary>
    private static void Weaken(BattleScene scene, battle_effect_cfg row)
    {
        var sign = new battle_effect_cfg(row);
        typeof(battle_effect_cfg).GetField(nameof(sign.EffectType))!.SetValue(sign, ESkillEffectType.EffSign);
        var frames = scene.Battle.AllFighters.SelectMany(fighter => fighter.Data.Skills1.Concat(fighter.Data.Skills2))
            .SelectMany(skill => skill.EventFrame ?? []).SelectMany(timeline => timeline.Datas ?? []);
        foreach (var frame in frames)
        {
            Replace(frame.Hit.TargetEffects, sign);
            foreach (var missile in frame.Hit.Missle?.SelectMany(group => group) ?? []) Replace(missile?.TargetEffects, sign);
        }
    }

    private static void Replace(battle_effect_cfg?[][]? groups, battle_effect_cfg sign)
    {
        foreach (var group in groups ?? [])
        {
            for (var i = 0; i < group.Length; i++)
            {
                if (group[i]?.id == sign.id) BattleUtils.CreateEffectCfg(ref group[i], sign);
                else Replace(group[i]?.ExtEffects, sign);
            }
        }
    }
}
