using static BattleDef;

// The effects that an effect brings with it: groups of rows, each with the moments at which it is applied.
public sealed partial class EffectSys
{
    /// <summary>Applies every group as often as it names the moment. A parent that ends on the way is left out of the rest.</summary>
    public void AddEffectsByWeight(ESkillTriggerTime[][]? ExtEffectsTriggerMode, ESkillTriggerTime eSkillTriggerTime, battle_effect_cfg?[][]? sids,
        long[][]? weights, long[][]? times, long authorUid, SkillData? data, BaseEffect? parent)
    {
        if (ExtEffectsTriggerMode == null || sids == null || weights == null || times == null) return;

        var source = new EffectRef(parent);
        var side = parent?.mEffectTeamType;
        var row = parent?.Sid ?? 0;
        for (var i = 0; i < ExtEffectsTriggerMode.Length; i++)
        {
            foreach (var time in ExtEffectsTriggerMode[i])
            {
                if (time != eSkillTriggerTime) continue;
                var rows = Need(sids, i + 1, row, nameof(battle_effect_cfg.Effects))[i];
                var groupWeights = Need(weights, i + 1, row, nameof(battle_effect_cfg.EffectsTriggerWeight))[i];
                var groupTimes = Need(times, i + 1, row, nameof(battle_effect_cfg.EffectsTriggerTime))[i];
                AddPicked(rows, groupWeights, groupTimes, row, authorUid, data, source, side);
            }
        }
    }

    public void AddEffectsByWeight(battle_effect_cfg?[]? sids, long[] weights, long[] times, long authorUid, SkillData? data, BaseEffect? parent) =>
        AddPicked(sids, weights, times, parent?.Sid ?? 0, authorUid, data, new EffectRef(parent), parent?.mEffectTeamType);

    private static T[] Need<T>(T[] values, int count, long row, string column) => BattleUtils.Need(values, count, nameof(battle_effect_cfg), row, column);

    private void AddPicked(battle_effect_cfg?[]? rows, long[] weights, long[] times, long row, long authorUid, SkillData? data, EffectRef parent, ETeamType? side)
    {
        if (rows == null) return;
        Need(times, 2, row, nameof(battle_effect_cfg.EffectsTriggerTime));

        // All draws come before the first effect. A row without a weight is never picked.
        foreach (var index in Pick(Math.Min(rows.Length, weights.Length), weights, times))
        {
            var effect = CreateEffect(rows[index], authorUid, data, parent.IsLive ? parent.Effect : null);
            if (effect != null && side is { } known) effect.mEffectTeamType = known;
            AddEffect(effect);
        }
    }

    /// <summary>Picks different rows by their weights, as many as the two bounds allow.</summary>
    private List<int> Pick(int rows, long[] weights, long[] times)
    {
        var picked = new List<int>();
        for (var left = Scene.Random.randomValue((int)times[0], (int)times[1]); left > 0; left--)
        {
            var total = 0L;
            for (var i = 0; i < rows; i++) total += picked.Contains(i) ? 0 : weights[i];
            if (total < 1) break;

            long drawn = Scene.Random.randomValue(1, (int)total);
            for (var i = 0; i < rows; i++)
            {
                if (picked.Contains(i)) continue;
                drawn -= weights[i];
                if (drawn > 0) continue;
                picked.Add(i);
                break;
            }
        }
        return picked;
    }
}
