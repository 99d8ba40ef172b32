/*
 * Checks effects that act on other effects: they send them back, move them, share them, shorten
 * them or stop their clock. Each test puts rows on the fighters of a fresh arena, since xUnit
 * builds a new instance per test, and then asks the containers who holds what. Time is counted in
 * frames, 30 to a second.
 */
namespace Battle.Tests.Effects;

/// <summary>Effects on effects.</summary>
public sealed class BuffKindTests
{
    private readonly Arena arena = new(2, 2);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    /// <summary>Both send debuffs back; the second doesn't send back what has been returned.</summary>
    [Fact]
    public void A_returned_debuff_stays_with_its_author()
    {
        foreach (var fighter in (Fighter[])[Hero, Foe]) fighter.Give(Buffs.Of(500, ESkillEffectType.EffReboundBuff, [1, 2, 0]), fighter);
        // The debuff goes from Hero to Foe and bounces to Hero, who has a rebound too. It must end
        // there, or the two would throw it to and fro.
        Foe.Give(Buffs.Lasting(501, 9, impact: EffectType.Subtract), Hero);
        Assert.Equal((true, false), (Has(Hero, 501), Has(Foe, 501)));
    }

    /// <summary>The mover is a debuff itself.</summary>
    [Fact]
    public void All_debuffs_move_but_not_the_mover()
    {
        Foe.Effect.AddEffect(721, Hero.Uid, null, null);
        // Begun after 721 is in place, so the story holds just what the arrival of 720 brings to
        // the hero.
        var story = new Story(Hero);
        Foe.Effect.AddEffect(720, Hero.Uid, null, null);
        Assert.Equal("+721 AddBuff AddBuffFresh", story.Take());
        Assert.Empty(Foe.Effect.AllEffects.Values);
    }

    /// <summary>The copy on the friend sets off something that gives the hero the same effect first.</summary>
    [Fact]
    public void A_shared_effect_that_comes_back_is_there_once()
    {
        var link = Buffs.Of(500, ESkillEffectType.EffShareBuff, [1, 0, (double)EEffectTransType.Add], new { CoverType = EffectAdd.Ignore });
        foreach (var fighter in arena.Attackers) fighter.Give(link, Hero);
        arena.Attackers[1].AddEvent(ESceneObjectEvent.EffectBegin, _ => Hero.Effect.AddEffect(723, Foe.Uid, null, null));
        Hero.Effect.AddEffect(723, Hero.Uid, null, null);
        Assert.Equal(Foe.Uid, Hero.Effect.GetEffect(723)!.AuthorUid);
    }

    [Fact]
    public void Resistance_shortens_control()
    {
        // 2500 of 10000 is a quarter, so the 4 seconds below become 4 * 0.75 = 3.
        Foe.Data[EFightProp.ControlDec] = 2500;
        var stun = Foe.Give(Buffs.Of(500, ESkillEffectType.EffAtkDown, [], new { LastParameter = (double[])[4], ControlType = EffectControlType.Force }), Hero)!;
        Assert.Equal(3, stun.GetLastParameter(EffectLastType.TimeOver), 6);
    }

    /// <summary>A buff of five seconds, frozen from the first to the fourth.</summary>
    [Fact]
    public void A_frozen_effect_keeps_the_rest_of_its_time()
    {
        var use = new EffectRef(Hero.Give(Buffs.Lasting(501, 5), Hero));
        arena.Run(30);
        var freeze = new EffectRef(Hero.Give(Buffs.Of(500, ESkillEffectType.EffBuffLifeChange, [255, 3, 1], new { LastParameter = (double[])[3] }), Hero));
        arena.Run(88);
        Assert.True(freeze.IsLive);
        arena.Run(4);
        Assert.False(freeze.IsLive);
        // By now 30 + 92 + 115 = 237 frames have passed. Less the 90 frozen ones that is 147 of
        // the buff's 150, so six more frames carry it past its end.
        arena.Run(115);
        Assert.True(use.IsLive);
        arena.Run(6);
        Assert.False(use.IsLive);
    }

    private static bool Has(Fighter fighter, long row) => fighter.Effect.GetAloneEffect(row, true) != null;
}
