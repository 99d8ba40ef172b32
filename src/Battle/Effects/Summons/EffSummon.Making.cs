/*
 * Creates the summoned fighter and enters it into the battle. OnSummon checks the limit and the
 * side, MakeSlave builds the fighter and lets Inherit set its starting numbers, and Register makes
 * it known to team, owner and scene. The one to be replaced is chosen before Register, so the
 * newcomer is no candidate, and is cleared only after it. A return before Slave is set tells
 * OnBegin that nobody came.
 */
using static BattleDef;

// Who comes, for which side, and who has to leave for it.
public sealed partial class EffSummon
{
    private const long TestRow = 100000011;

    private void OnSummon()
    {
        if (data is not { } skill || Attack is not { } author || Defense is not { } owner) return;
        var others = (Cfg.SummonParent == ESummonParent.Attacker ? author : owner).GetSlave(AloneSid);
        // With a maximum of 2 and two already there, a third comes only if the row replaces the
        // oldest or the weakest.
        var isFull = others.Count >= Cfg.SummonMax;
        if (isFull && Cfg.SummonReplaceType is not (ESummonReplace.RemoveEarly or ESummonReplace.RemoveHpLowest)) return;
        // The row's sides are relative to the author: Attacker is the author's own side, Defender
        // and Opposite the other one. Other values are taken as they stand.
        SlaveCamp = Cfg.camp switch
        {
            ETeamType.Attacker => author.TeamType,
            ETeamType.Defender or ETeamType.Opposite => OtherSide(author),
            var other => other,
        };
        // The team is looked up first, so without one MakeSlave isn't called and no uid is drawn.
        if (Scene.Battle.GetTeamData(SlaveCamp) is not { } team || MakeSlave(author, skill) is not { } slave) return;

        Slave = slave;
        // The death of the summoned one ends this effect, as does the author's if the row binds
        // them. Detach removes both listeners.
        slave.Hear(ESceneObjectEvent.Die, EndSelf);
        if (Cfg.BindAttackerDie)
        {
            summoner = author;
            author.Hear(ESceneObjectEvent.Die, EndSelf);
        }
        Place(slave, author, owner, skill);

        // Held through a reference, because the events that Register sends may already end the
        // chosen effect; it is then not cleared again.
        var leaving = new EffectRef(isFull ? ChooseLeaving(others) : null);
        Register(slave, owner, team);
        if (leaving.IsLive) leaving.Effect.BindSceneObject.Effect.ClearEffect(leaving.Effect.Sid);
    }

    /// <summary>None when the row names nobody that there is; the uid is drawn all the same.</summary>
    private Fighter? MakeSlave(Fighter author, SkillData skill)
    {
        // Below 1 the author stands in as target. A missing target stops the summon only if it is
        // needed: to be copied when the row names no monster, or to inherit from.
        var target = TargetUid < 1 ? author : Scene.GetSceneObject(TargetUid) as Fighter;
        var isTargetMissing = target == null && (Cfg.monsterId == 0 || Cfg.InheritAttr is ESummonAttr.InheritTargetRealTime or ESummonAttr.InheritTargetOrigin);
        var monster = isTargetMissing || Cfg.monsterId == 0 ? null : FindMonster();
        if (isTargetMissing || (Cfg.monsterId != 0 && monster == null))
        {
            BattleUtils.GenerateUid(Scene);
            return null;
        }

        var slave = Scene.CreateSceneObject<Fighter>();
        slave.SummonCfg = Cfg;
        slave.Author = author;
        slave.SummonCardSkill = skill.CardSkillSid;
        slave.TeamType = SlaveCamp;
        slave.PosIndex = (int)EBattlePosIndexType.Summon;
        slave.UnitType = EUnitType.Summon;
        // Without a monster the target is the model: it gives its id, level and player-level flag
        // and becomes the Summoner in place of the author.
        var copied = monster == null ? target! : null; // checked above
        slave.Summoner = copied ?? author;
        slave.Data.Sid = monster?.id ?? copied?.Data?.Sid ?? 0;
        slave.Data.Lv = (ushort)(monster?.Level ?? copied?.Data?.Lv ?? Cfg.InheritLevel);
        slave.Data.mStar = (uint)(slave.Data.Cfg?.Stars ?? 0);
        slave.Data.IsPlayerLv = (copied ?? author).Data?.IsPlayerLv ?? false;
        // The place counts from 1 in the row, so 3 becomes index 2. Place moves the fighter later,
        // but its default case starts from this position.
        if (Cfg.BornPosition is [var side, var place, ..] && Scene.Cfg != null)
            slave.SetPos(Scene.Cfg.GetTeamPos(side == 0 ? author.TeamType : OtherSide(author), (int)place - 1), true);
        if (ConfigManager.Instance.GetConfigFromDic<monster_skill_cfg>(slave.Data.Cfg?.Skill_id ?? 0) is { } skills)
            slave.Data.SetSkills(skills.Skills);
        // Added after SetSkills, so that the born skills join the monster's own, and before the
        // cool-downs are reset.
        if (Cfg.BornSkill.Length > 0 && Scene.Cfg != null) slave.Data.AddSkills(Cfg.BornSkill, skill.CardSkillSid);
        slave.ResetInitialiseSkillCommonCD();
        slave.OnStart();
        // Runs after OnStart, so that the inherited numbers are the last to be written.
        Inherit(slave.Data, author.Data, target?.Data);
        if (slave.AI == null && Cfg.AI.Length > 0) slave.SetAI(FighterAI.Create(Cfg.AI), FighterAiSkillState.Normal);
        return slave;
    }

    private monster_cfg? FindMonster()
    {
        var id = Cfg.monsterId;
        // This one row takes its monster from TestSummonSid instead of its own id, and only in a
        // test battle.
        if (Cfg.id == TestRow)
        {
            if (!Scene.IsTestBattle())
            {
                Log.Info($"[EffSummon] Test Summon only can used int Test battle: summon_cfg id={TestRow}");
                return null;
            }
            id = BattleScene.TestSummonSid;
        }
        var monster = ConfigManager.Instance.GetConfigFromDic<monster_cfg>(id);
        if (monster == null) Log.Info($"[EffSummon] OnSummon can't find id == {id}.");
        return monster;
    }

    private void Inherit(FighterData slave, FighterData author, FighterData? target)
    {
        var isOrigin = Cfg.InheritAttr is ESummonAttr.InheritAttackerOrigin or ESummonAttr.InheritTargetOrigin;
        var source = Cfg.InheritAttr switch
        {
            ESummonAttr.InheritAttackerRealTime or ESummonAttr.InheritAttackerOrigin => author,
            ESummonAttr.InheritTargetRealTime or ESummonAttr.InheritTargetOrigin => target,
            _ => null,
        };
        // Reached when the row inherits from nobody, or when the source has no data: the numbers
        // then come from the slave's own configuration.
        if (source == null)
        {
            if (slave.Cfg != null) slave.SetInitProp(slave.Cfg);
            SetHp(Cfg.InheritHpPercent * slave[EFightProp.MaxHp]);
            return;
        }

        // The whole range is copied first, and the shares below then overwrite their properties.
        // They read from the source, so nothing is scaled twice.
        for (var prop = EFightProp.Speed; prop <= EFightProp.EarthDR; prop++) slave.SetInitProp((int)prop, Of(prop));
        Scale(EFightProp.MaxHp, Cfg.InheritMaxHpPercent);
        Scale(EFightProp.Atk, Cfg.InheritAtkPercent);
        Scale(EFightProp.Def, Cfg.InheritDefPercent);
        Scale(EFightProp.Bre, Cfg.InheritBrePercent);
        // Starts from the source's current hit points even in an origin row. With 1000 of them, a
        // maximum share of 0.5 and a hit point share of 0.8, the slave gets 400.
        SetHp(Cfg.InheritMaxHpPercent * source[EFightProp.Hp] * Cfg.InheritHpPercent);

        long Of(EFightProp prop) => isOrigin ? source.InitProps[(int)prop] : source[prop];
        void Scale(EFightProp prop, double share) => slave.SetInitProp((int)prop, BattleScene.Round(share * Of(prop)));
        // Reads the slave's MaxHp when the share asks for full hit points, so MaxHp must be set
        // before this is called.
        void SetHp(double hp) =>
            slave.SetInitProp((int)EFightProp.Hp, Cfg.InheritHpPercent >= FullHp ? slave[EFightProp.MaxHp] : BattleScene.Round(hp));
    }

    /// <summary>The oldest, or the one with the fewest hit points.</summary>
    private BaseEffect? ChooseLeaving(FastIterationDictionary<Fighter, BaseEffect> others)
    {
        var chosen = -1;
        for (var i = 0; i < others.Count; i++)
        {
            // Only a strictly smaller value takes over, so on a tie the earlier entry stays. A
            // fighter without data compares as false and replaces nobody.
            var isBefore = chosen < 0 || (Cfg.SummonReplaceType == ESummonReplace.RemoveEarly
                ? BattleUtils.Less(others.Values[i].BeginTime, others.Values[chosen].BeginTime)
                : others.Keys[i].Data?[EFightProp.Hp] < others.Keys[chosen].Data?[EFightProp.Hp]);
            if (isBefore) chosen = i;
        }
        return chosen < 0 ? null : others.Values[chosen];
    }

    private void Register(Fighter slave, Fighter owner, TeamData team)
    {
        // A new array is made, so a loop over the old one isn't disturbed.
        team.ArrayAll = [.. team.ArrayAll ?? [], slave];
        Scene.Battle.ResetAllFighters();
        owner.AddSlave(slave, this);
        Scene.UpdateOneInAllDis(slave);
        slave.impactFighter = Scene.Collide(slave, null, BattleScene.CollideSize.Normal);
        if (slave.impactFighter != null) slave.bImpactPos = true;
        // Climbs to the first author: if A made B and B made this one, A's uid is recorded.
        var first = slave.Author!; // set when it was made
        while (first.Author != null) first = first.Author;
        Scene.Battle.AddSlaveAuthor(slave.Uid, first.Uid);
        // Sent after the fighter has joined team, owner and scene, so that listeners find it
        // there.
        Scene.DispatchEvent(ESceneObjectEvent.SceneObjectCreate, new ObjectCreation(slave, Cfg));
        Scene.DispatchEvent(ESceneObjectViewEvent.SceneObjectCreate, new ObjectCreation(slave, Cfg));
        slave.DispatchEvent(ESceneObjectViewEvent.SummonBorn, slave);
    }

    private static ETeamType OtherSide(Fighter fighter) => fighter.TeamType == ETeamType.Attacker ? ETeamType.Defender : ETeamType.Attacker;
}
