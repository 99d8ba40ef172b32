/*
 * Builds, lends, takes back and swaps the skills of a fighter. SetSkills makes both sets from card
 * rows; AddSkills and RemoveSkills then change them for a while, with GiveSkillSids counting how
 * often each skill is lent, and SwapTransSkill exchanges the arrays when the form changes. Lookups
 * by id or type work on the arrays as they stand, so their answer depends on the form. The Trans
 * state must agree with the swap whenever skills are given or taken, because it decides which
 * distance field belongs to which array.
 */
using static BattleDef;

// A fighter has two sets of skills, one of them for the time of a transformation. The least cast distances stay with their
// set while the arrays change places.
public sealed partial class FighterData
{
    /// <summary>How often each skill is silenced, and how often each has been given.</summary>
    public readonly Dictionary<long, int> SilentSkillSids = [];

    /// <summary>
    /// Raise and Lower keep a key only while its count is at least 1, which is why the checks below
    /// need no more than ContainsKey.
    /// </summary>
    public readonly Dictionary<long, int> GiveSkillSids = [];

    /// <summary>The least cast distance of the normal set.</summary>
    public double skills1MinDistance;

    /// <summary>The least cast distance of the transformed set.</summary>
    public double skills2MinDistance;

    /// <summary>The set in use.</summary>
    public SkillData[] Skills1 { get; private set; } = [];

    /// <summary>The other set.</summary>
    public SkillData[] Skills2 { get; private set; } = [];

    private bool IsTransformed => BindTarget?.HasState(EFightState.Trans) == true;

    /// <summary>Takes the skills of some rows of card_skills_cfg.</summary>
    public void SetSkills(List<ulong> skills)
    {
        // The other overload builds the sets. The new arrays hold no lent skills, so the counts of
        // the old ones are dropped here; calling that overload directly leaves the counts alone.
        SetSkills(skills.ConvertAll(id => (long)id).ToArray());
        SilentSkillSids.Clear();
        GiveSkillSids.Clear();
    }

    public void SetSkills(long[] sids)
    {
        // The normal set goes to Skills1 whatever the state is, so this belongs to a fighter in
        // its normal form.
        var normal = new List<(long Skill, ulong Card)>();
        var transformed = new List<(long Skill, ulong Card)>();
        foreach (var sid in sids)
        {
            // An id without a row is passed over and brings no skills.
            if (ConfigManager.Instance.GetConfigFromDic<card_skills_cfg>(sid) is not { } card) continue;
            Add(normal, card.skills, sid);
            Add(transformed, card.trans_skills, sid);
        }
        Skills1 = MakeSkills(normal, ref skills1MinDistance);
        Skills2 = MakeSkills(transformed, ref skills2MinDistance);
    }

    /// <summary>Gives skills for a while. What is given twice must be taken back twice.</summary>
    public void AddSkills(long[] sids, ulong cardSkillSid)
    {
        var added = new List<long>();
        foreach (var sid in sids)
        {
            // The check must come before the count goes up, or no skill would ever look new. For
            // the ids 7 and 7 only the first is added, but the count becomes 2.
            if (!IsSkillGive(sid)) added.Add(sid);
            AddGiveSkillid(sid);
        }
        if (added.Count == 0) return;

        // While transformed, Skills1 holds the transformed set, so its distance is
        // skills2MinDistance. The field is passed by reference so that Append can lower the right
        // one.
        Skills1 = Append(Skills1, added, cardSkillSid, ref (IsTransformed ? ref skills2MinDistance : ref skills1MinDistance));
        // An empty other set stays empty instead of being filled with lent skills alone.
        if (Skills2.Length > 0)
            Skills2 = Append(Skills2, added, cardSkillSid, ref (IsTransformed ? ref skills1MinDistance : ref skills2MinDistance));
    }

    public void RemoveSkills(List<long> sids)
    {
        var removed = new List<long>();
        foreach (var sid in sids)
        {
            // Only a skill whose count runs out leaves the arrays; the others just lose one count.
            if (RemoveGiveSkillid(sid)) removed.Add(sid);
        }
        if (removed.Count == 0) return;

        Skills1 = Without(Skills1, removed, ref (IsTransformed ? ref skills2MinDistance : ref skills1MinDistance));
        if (Skills2.Length > 0) Skills2 = Without(Skills2, removed, ref (IsTransformed ? ref skills1MinDistance : ref skills2MinDistance));
    }

    /// <summary>Changes between the two sets. Cool-downs go on, but at least the active cool-down of a skill remains.</summary>
    public void SwapTransSkill(double timeCur)
    {
        // Skills that both forms share carry their progress over. This must come before the next
        // loop, which tests the copied cool-down and time.
        foreach (var next in Skills2)
        {
            foreach (var skill in Skills1)
            {
                if (skill.Sid != next.Sid) continue;
                next.TriggerCount = skill.TriggerCount;
                next.SkillCD = skill.SkillCD;
                next.RunningTime = skill.RunningTime;
            }
        }
        foreach (var next in Skills2)
        {
            if (next.Cfg is not { } cfg) continue;
            // With an ActiveCD of 2, a skill at 9 of 10 has 1 left and is set to 0 of 2, while one
            // at 5 of 10 has 5 left and goes on. Skills without a counterpart in the old form are
            // tested too.
            if (BattleUtils.Less(next.SkillCD - next.RunningTime, cfg.ActiveCD))
            {
                next.SkillCD = cfg.ActiveCD;
                next.RunningTime = 0;
            }
            // The trigger values start again from the row of the new form, or from 0 without an AI
            // part; TriggerCount keeps what was copied.
            next.TriggerProp = cfg.AI?.TriggerProp ?? 0;
            next.iSkillTriggerMax = (int)(cfg.AI?.SkillTriggerMax ?? 0);
        }
        (Skills1, Skills2) = (Skills2, Skills1);
    }

    public SkillData? FindSkill(long skillSid) => Find(Skills1, skillSid);

    /// <summary>The same skill as the other form has it.</summary>
    public SkillData? FindOtherSkill(long skillSid) => Find(Skills2, skillSid);

    /// <summary>
    /// Searches the set in use only; no match gives an empty list, not null.
    /// </summary>
    public List<SkillData> FindSkill(ESkillType SkillType)
    {
        var found = new List<SkillData>();
        foreach (var skill in Skills1)
        {
            if (skill.SkillPos == SkillType) found.Add(skill);
        }
        return found;
    }

    public bool IsSkillSilent(long skillid) => SilentSkillSids.ContainsKey(skillid);

    public void AddSilentSkillid(long skillsid) => Raise(SilentSkillSids, skillsid);

    public void RemoveSilentSkillid(long skillid) => Lower(SilentSkillSids, skillid);

    public bool IsSkillGive(long skillid) => GiveSkillSids.ContainsKey(skillid);

    public void AddGiveSkillid(long skillsid) => Raise(GiveSkillSids, skillsid);

    /// <summary>True when it was the last time that the skill had been given.</summary>
    public bool RemoveGiveSkillid(long skillid) => Lower(GiveSkillSids, skillid);

    private static SkillData? Find(SkillData[] skills, long sid)
    {
        foreach (var skill in skills)
        {
            if (skill.Sid == sid) return skill;
        }
        return null;
    }

    private static void Raise(Dictionary<long, int> counts, long skill) => counts[skill] = counts.GetValueOrDefault(skill) + 1;

    /// <summary>
    /// Takes one count away and is true only when that was the last. With a count of 2 the first
    /// call gives false and the second true; a skill that was not counted gives false and changes
    /// nothing.
    /// </summary>
    private static bool Lower(Dictionary<long, int> counts, long skill)
    {
        if (!counts.TryGetValue(skill, out var count)) return false;
        if (count > 1)
        {
            counts[skill] = count - 1;
            return false;
        }
        return counts.Remove(skill);
    }

    /// <summary>A skill that several cards bring belongs to the first of them.</summary>
    private static void Add(List<(long Skill, ulong Card)> skills, long[] sids, long card)
    {
        foreach (var sid in sids)
        {
            // Repeats stay in the list as entries of their own. If cards 5 and 8 both bring skill
            // 30, there are two entries, both with card 5.
            var earlier = skills.FindIndex(entry => entry.Skill == sid);
            skills.Add((sid, earlier < 0 ? (ulong)card : skills[earlier].Card));
        }
    }

    private SkillData[] MakeSkills(List<(long Skill, ulong Card)> entries, ref double minDistance)
    {
        var skills = new SkillData[entries.Count];
        for (var i = 0; i < skills.Length; i++) skills[i] = MakeSkill(entries[i].Skill, entries[i].Card);
        Measure(skills, ref minDistance);
        return skills;
    }

    /// <summary>
    /// Without a bound fighter the skill gets the default team and no scene.
    /// </summary>
    private SkillData MakeSkill(long sid, ulong card) =>
        new(sid, GlobalScale, card, BindTarget?.TeamType ?? default, BindTarget?.Scene) { OwnerUid = BindUid };

    private SkillData[] Append(SkillData[] skills, List<long> sids, ulong card, ref double minDistance)
    {
        var added = new List<SkillData>();
        foreach (var sid in sids)
        {
            // An own skill is not doubled. Its count in GiveSkillSids has still gone up, and
            // taking it back later leaves it in place because it is not marked as lent.
            if (Find(skills, sid) != null) continue; // its own does as well
            var lent = MakeSkill(sid, card);
            lent.IsLent = true;
            added.Add(lent);
        }
        foreach (var skill in added)
        {
            // Adding can only lower the distance: at 3, a lent skill of 2 makes it 2 and one of 5
            // leaves it at 3.
            if (BattleUtils.Greater(minDistance, skill.Distances)) minDistance = skill.Distances;
        }
        return [.. skills, .. added];
    }

    private SkillData[] Without(SkillData[] skills, List<long> sids, ref double minDistance)
    {
        var kept = new List<SkillData>();
        foreach (var skill in skills)
        {
            // Only lent skills go, so an own skill with the same id survives. Those that go are
            // disposed here, since the array was what held them for the fighter.
            if (skill.IsLent && sids.Contains(skill.Sid)) skill.Dispose(BindTarget?.Scene);
            else kept.Add(skill);
        }
        var rest = kept.ToArray();
        // Measured anew because the skill that left may have been the shortest: own 3 and lent 2
        // gave 2, and now it is 3 again.
        Measure(rest, ref minDistance);
        return rest;
    }

    /// <summary>An empty set keeps its old distance.</summary>
    private static void Measure(SkillData[] skills, ref double minDistance)
    {
        for (var i = 0; i < skills.Length; i++)
        {
            // The first skill replaces the old distance even when it is longer; otherwise a
            // smaller value from before would stay for good.
            if (i == 0 || BattleUtils.Greater(minDistance, skills[i].Distances)) minDistance = skills[i].Distances;
        }
    }

    /// <summary>
    /// The scene is handed in rather than read from the bound fighter, whose OnDispose saves it
    /// before the base class is disposed. Afterwards the arrays and counts are empty, so a second
    /// call finds nothing to do.
    /// </summary>
    private void DisposeSkills(BattleScene? scene)
    {
        foreach (var skill in Skills1) skill.Dispose(scene);
        foreach (var skill in Skills2) skill.Dispose(scene);
        Skills1 = Skills2 = [];
        SilentSkillSids.Clear();
        GiveSkillSids.Clear();
    }

    /// <summary>
    /// Writes the set in use, in array order, and the silence counts. The other set and the give
    /// counts are not part of this state.
    /// </summary>
    private void WriteSkills(StateWriter writer)
    {
        foreach (var skill in Skills1)
        {
            writer.Begin("skill", skill.Sid);
            writer.Write("cool-down", skill.SkillCD);
            writer.Write("time", skill.RunningTime);
            writer.Write("last", skill.LastSkillTime);
            writer.Write("casts", skill.TriggerCount);
            writer.Write("chance", skill.GetFinalTriggerProp());
            writer.End();
        }
        foreach (var (sid, count) in SilentSkillSids)
        {
            writer.Begin("silenced", sid);
            writer.Write("count", count);
            writer.End();
        }
    }
}
