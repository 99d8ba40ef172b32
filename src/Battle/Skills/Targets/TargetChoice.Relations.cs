/*
 * Chooses fighters by their tie to the caster or by their place in the formation. TakeRelation
 * picks a case by kind, often ending in AddLiving, which turns down the dead. TakeFormation looks
 * up a pattern for the caster's PosIndex, walks its places with TakePlace and, with count left
 * over, runs the pattern's spare kind as a nested step.
 */
using static BattleDef;

// The caster and those around it, and the fighters of certain places in the formation.
internal ref partial struct TargetChoice
{
    private void TakeRelation(ETargetType kind)
    {
        var self = this.self as Fighter;
        switch (kind)
        {
            case ETargetType.Own:
                AddLiving(self);
                break;
            case ETargetType.OwnCanDie:
                if (self != null) Add(self, Admission.Anybody);
                break;
            case ETargetType.OwnOrGhost:
                // A living ghost goes first; without one the master is tried, and a dead master
                // adds nobody.
                AddLiving(this.self.Ghost is { IsDie: false } ghost ? ghost : this.self.Master);
                break;
            case ETargetType.ManulTarget:
                AddLiving(Scene.GetSceneObject(data.TargetUid) as Fighter);
                break;
            case ETargetType.OwnSummoner:
                if (Listed(this.self.Summoner) is { IsDie: false } summoner)
                    Add(summoner, isCondition ? Admission.AnyState : Admission.Anybody);
                break;
            case ETargetType.OwnSlaves:
                for (var i = 0; i < all.Count; i++)
                {
                    // Slaves that a missile has hit already wait until after the loop.
                    if (!ReferenceEquals(all[i], previousHit) && !ReferenceEquals(all[i], currentHit)) TakeSlave(all[i]);
                }
                TakeSlave(previousHit);
                TakeSlave(currentHit);
                break;
        }
    }

    private readonly void AddLiving(Fighter? fighter)
    {
        if (fighter is { IsDie: false }) Add(fighter, Admission.Anybody);
    }

    private void TakeSlave(Fighter? fighter)
    {
        if (count > 0 && fighter is { IsDie: false } && ReferenceEquals(fighter.Summoner, self) && Add(fighter, Admission.Anybody))
            count--;
    }

    /// <summary>The caster's place chooses a pattern of places: positive ones of the own side, negative ones of the enemies.</summary>
    private void TakeFormation(ETargetType kind)
    {
        if (taunter != null && !IsFlipped && Add(taunter, Admission.Standard)) count--;
        if (self.PosIndex == 0 || FindPattern(kind) is not { } pattern) return;

        // Positive places belong to this side. A place of -3 means PosIndex 3 on the other side.
        var own = temptSide != ETeamType.None ? temptSide : selfType;
        foreach (var place in pattern.GetTargetPos())
        {
            if (count <= 0) return;
            TakePlace(place, place >= 1 ? own : Opponent(own));
        }

        var spare = pattern.GetSpareType();
        // A spare kind can name another formation, so fallbacks ends a circular chain. Nested
        // works on a copy of this struct, so the counter has to go up first.
        if (count <= 0 || spare == -1 || fallbacks >= MostFallbacks) return;
        fallbacks++;
        Nested((ETargetType)spare, count, 0, 0, temptSide);
    }

    private readonly battle_define_cfg? FindPattern(ETargetType kind)
    {
        // The row of the kind maps PosIndex to the id of a second row, the pattern; a missing row
        // reads as -1.
        var id = ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>((long)kind)?.GetType(self.PosIndex) ?? -1;
        return id == -1 ? null : ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(id);
    }

    private void TakePlace(int place, ETeamType side)
    {
        for (var i = 0; i < all.Count && count > 0; i++)
        {
            if (all[i] is not { IsDie: false } fighter || fighter.TeamType != side || fighter.PosIndex != Math.Abs(place)) continue;
            if ((selfOrder != 2 || !ReferenceEquals(fighter, self)) && Add(fighter, Admission.Standard)) count--;
        }
    }
}
