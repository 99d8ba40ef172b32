/*
 * Checks that effects which trigger each other come to an end: by themselves when each round is
 * weaker, or by a cut that logs one error when they would go on for ever. Hurt builds a loop of
 * heals and hits between the two fighters, and Itself builds a row that is its own follow-up. The
 * last tests change the list of effects while a hit walks through it, and fix which of them still
 * get their turn. LogLines collects the errors, so it has to be opened before the chain starts.
 */
namespace Battle.Tests.Effects;

/// <summary>Effects that set each other off, or themselves.</summary>
[Collection("log")]
public sealed class ChainTests
{
    /// <summary>
    /// xUnit doesn't run the tests of one collection side by side. The counts of log lines rely on
    /// that, since lines from another thread are collected too.
    /// </summary>
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    public ChainTests()
    {
        Foe.Data[EFightProp.Atk] = 1000;
        // Enough health to outlive a long chain, so that it ends by its own rules and not by a
        // death.
        Hero.Data[EFightProp.MaxHp] = Hero.Data[EFightProp.Hp] = 1000000;
    }

    /// <summary>The hero lives on each hit that it takes, and its foe's mark turns each of its heals into a hit.</summary>
    [Theory]
    [InlineData(0.3, 7, 1428)]
    [InlineData(0.4, 9, 1667)]
    public void Heals_and_hits_that_feed_each_other_fade_out(double share, int hits, long lost)
    {
        using var log = new LogLines();
        var count = 0;
        arena.Scene.Battle.AddEvent(EStatisticsEvent.DmgOut, _ => count++);
        // With 0.3 the hits are 1000, 300, 90, 27, 8, 2 and 1, together 1428; the next share, 0.3,
        // rounds to nothing. The heals give no health back, so the loss is the plain sum.
        Hurt(share);
        Assert.Equal((hits, lost), (count, 1000000 - Hero.Data[EFightProp.Hp]));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void An_endless_chain_is_cut_even_on_a_small_stack()
    {
        using var log = new LogLines();
        // A share of 1 never fades. The thread has a stack of 1 MiB, and the cut must come before
        // that is full, because .NET can't catch a stack overflow and the whole test run would
        // die.
        var thread = new Thread(() => Hurt(1), 1 << 20);
        thread.Start();
        thread.Join();
        Assert.Single(log.Errors);
        Assert.False(Hero.IsDie);

        // A harmless hit afterwards logs nothing new: the cut leaves no state behind that would
        // stop later chains.
        Hurt(0);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void An_effect_that_brings_itself_is_cut()
    {
        using var log = new LogLines();
        Hero.Give(Itself(ESkillTriggerTime.BeginOfEff, new { LastType = (EffectLastType[])[] }), Hero);
        Assert.Contains("endless chain", Assert.Single(log.Errors));
        arena.Run(2);
        Assert.Single(log.Errors);
        Assert.Empty(Hero.Effect.AllEffects.Values);
    }

    /// <summary>Each waits for its begin, but acts on the hit that has brought it.</summary>
    [Fact]
    public void An_effect_that_brings_itself_on_a_hit_is_cut()
    {
        using var log = new LogLines();
        Hero.Give(Itself(ESkillTriggerTime.TakeEff, new { EffectDelayTime = 5.0 }), Hero);
        Hero.AddProp(EFightProp.Hp, -1);
        Assert.Contains("endless chain", Assert.Single(log.Errors));
    }

    /// <summary>Of those that act on a hit the shortest stands first: what a hit brings pushes its bringer back.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(20)]
    public void A_hit_lets_an_effect_act_once(double seconds)
    {
        var row = OnHit(500, 10, ESkillTriggerTime.TakeEff);
        // The follow-up of 3 s sorts before its bringer of 10 s and moves it one place back, where
        // a walk by index would meet it again and bring a fourth effect. The one of 20 s sorts
        // behind it.
        row.ExtEffects![0][0] = OnHit(501, seconds, ESkillTriggerTime.Any);
        Hero.Give(row, Hero);
        Assert.Equal(2, Hero.Effect.AllEffects.Count); // one with its begin
        Hero.AddProp(EFightProp.Hp, -1);
        Assert.Equal(3, Hero.Effect.AllEffects.Count);
    }

    [Fact]
    public void An_effect_that_moves_costs_only_the_next_one_its_turn()
    {
        var acted = new List<long>();
        for (var i = 0; i < 4; i++) Hero.Give(new TurnCfg(501 + i, acted), Hero);
        Hero.AddProp(EFightProp.Hp, -1);
        // 501 moves to the end, 502 slides into the place just visited and is passed over, then
        // 503 and 504 act. 501 isn't met a second time at the end.
        Assert.Equal([501, 503, 504], acted);
    }

    private static battle_effect_cfg Itself(ESkillTriggerTime time, object more)
    {
        var row = OnHit(500, 10, time, more);
        // The row holds itself, so each effect made from it brings another one of the same kind.
        row.ExtEffects![0][0] = row;
        return row;
    }

    /// <summary>
    /// A row that acts when its bearer is hurt, with one follow-up of weight 1 that is picked
    /// exactly once. Columns in more take the place of those given here, as the empty LastType
    /// does.
    /// </summary>
    private static battle_effect_cfg OnHit(long id, double seconds, ESkillTriggerTime time, object? more = null) => Buffs.Row(id, new
    {
        EffectType = Buffs.Plain, OverlapNum = 1L, TimeType = EBufTimeType.OnDamage,
        LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[seconds],
        Effects = (battle_effect_cfg?[][])[[Rows.Of<battle_effect_cfg>(1)]], // the caller puts another one there
        EffectsTriggerMode = (ESkillTriggerTime[][])[[time]], EffectsTriggerWeight = (long[][])[[1]], EffectsTriggerTime = (long[][])[[1, 1]],
    }, more);

    /// <summary>
    /// Hit by hit: the foe's true damage heals the hero by the share, the foe's mark turns that
    /// heal into damage, and this heals again. Both marks must be in place before the hit. Clearing
    /// at the end lets a second call start without them.
    /// </summary>
    private void Hurt(double share)
    {
        Hero.Give(Buffs.Of(601, ESkillEffectType.EffHematophagiaFromAll, [share]), Hero);
        Hero.Give(Buffs.Of(602, ESkillEffectType.EffHealToDmg, [1, 10, 0]), Foe);
        Hero.Give(new PlainHitCfg(1000, new { OverlapNum = 1L, IsTrueDamage = true }), Foe);
        Hero.Effect.ClearAll(false);
    }

    /// <summary>Notes its turns; the first row then moves behind all others.</summary>
    private sealed class Turn : BaseEffect
    {
        public List<long> Acted = [];

        public override void OnBoutUpdate(EBufTimeType type)
        {
            Acted.Add(AloneSid);
            if (AloneSid != 501) return;
            // This is the very list that the hit is walking through, so the move happens under the
            // walk.
            var effects = BindSceneObject.Effect.TypeAllEffect[type];
            effects.Remove(this);
            effects.Add(this);
        }
    }

    private sealed class TurnCfg(long id, List<long> acted) : EffectCfg<Turn>(OnHit(id, 10, ESkillTriggerTime.Any))
    {
        /// <summary>
        /// Gives all four effects the same list, which shows their turns in one order.
        /// </summary>
        protected override void Fill(Turn effect) => effect.Acted = acted;
    }
}
