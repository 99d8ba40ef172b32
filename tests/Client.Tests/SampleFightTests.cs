using System.Text.RegularExpressions;
using Battle.Tests.Harness;
using static BattleDef;

namespace Client.Tests;

/// <summary>The fights of the sample game, with all their skills.</summary>
public sealed class SampleFightTests
{
    private static readonly string Sample = Path.Combine(AppContext.BaseDirectory, "Sample");

    /// <summary>They mark a fighter or show something; the rest is up to those who look for them.</summary>
    private static readonly ESkillEffectType[] Markers =
    [
        ESkillEffectType.EffNone, ESkillEffectType.EffSign, ESkillEffectType.EffSleep, ESkillEffectType.EffHide, ESkillEffectType.EffGod,
        ESkillEffectType.EffRevive, ESkillEffectType.EffRecovery, ESkillEffectType.EffChaos, ESkillEffectType.EffFallDown,
        ESkillEffectType.EffFly2, ESkillEffectType.EffCureChange,
    ];

    /// <summary>Two fill a meter that nothing in the fight asks for, and a cast is told in other words.</summary>
    private static readonly long[] Unseen = [31601, 31602, 39001];

    public SampleFightTests() => BattleTables.Import(name => File.ReadAllText(Path.Combine(Sample, "tables", name + ".txt")));

    /// <summary>Also while another one runs, and in a world that has fought before.</summary>
    [Theory]
    [InlineData("two")]
    [InlineData("five")]
    [InlineData("stage")]
    [InlineData("duel")]
    [InlineData("guard")]
    [InlineData("recorded")]
    public async Task A_fight_is_told_the_same_every_time(string name)
    {
        var fight = Read(name);
        var other = Task.Run(() => Tell(HeadlessBattle.Create(Read("five"))));
        var scene = HeadlessBattle.Create(fight);
        var text = Tell(scene);
        Assert.Matches("Win after [0-9]+ frames", text);
        Assert.Equal(text, Tell(HeadlessBattle.Create(fight)));
        await other;

        scene.ReInit(fight, fight.defender_team.Count > 0);
        scene.InitCmd(fight.fight_cmd);
        Runs.AreSame(Frames(HeadlessBattle.Create(fight)), Frames(scene));
    }

    /// <summary>Frame by frame, also on another thread and in a world that has fought before.</summary>
    [Fact]
    public async Task A_fight_with_every_effect_of_the_game_runs_again_to_the_same_states()
    {
        var fight = Read("kinds");
        var elsewhere = Task.Run(() => StatesOf(HeadlessBattle.Create(fight)), TestContext.Current.CancellationToken);
        var scene = HeadlessBattle.Create(fight);
        var states = StatesOf(scene);
        scene.ReInit(fight, true);
        scene.InitCmd(fight.fight_cmd);
        Runs.AreSame(Frames(HeadlessBattle.Create(fight)), Frames(scene));
        Assert.Equal(states, await elsewhere);
    }

    /// <summary>Its first frame says for how long.</summary>
    [Fact]
    public void Everybody_stands_still_for_a_heros_great_skill()
    {
        var great = Rows<card_skills_cfg>().Where(static row => row.skill_pos == ECardSkillType.MasterSkill && row.card_id is > 100 and < 200).SelectMany(static row => row.skills);
        Assert.All(great, static skill => Assert.True(TamselCore.ConfigManager.Instance.GetConfigFromDic<battle_trigger_cfg>(skill)!.TriggerData is [{ StaticTime: > 0 }, ..], $"{skill}"));
    }

    /// <summary>In "Lights Out" she draws breath for a second and a half.</summary>
    [Fact]
    public void Who_goes_out_threatens_nobody_any_more()
    {
        const long WillBePutOut = 31805;
        var scene = HeadlessBattle.Create(Read("bells"));
        var heroes = scene.Battle.Attackers!.AllFighters!;
        Assert.Contains(Frames(scene), _ => IsAnybodyMarked());
        var boss = scene.Battle.Defenders!.AllFighters![0]!;
        boss.AddProp(EFightProp.Hp, -boss.Data[EFightProp.MaxHp]);
        for (var i = 0; i < 3; i++) scene.OnUpdate();
        Assert.True(boss.IsDie);
        Assert.False(IsAnybodyMarked());

        bool IsAnybodyMarked() => heroes.Any(static hero => hero?.Effect.GetEffect(WillBePutOut) is not null);
    }

    /// <summary>The Clinker in "Keep the lamp" never cools below half.</summary>
    [Fact]
    public void Nobody_counts_blows_that_take_nothing()
    {
        var text = Tell(HeadlessBattle.Create(Read("guard")));
        var cold = text[text.IndexOf("D1:2031 EffDamageImmune", StringComparison.Ordinal)..];
        Assert.Matches(@" Immune +D1:2031", cold);
        Assert.DoesNotMatch(@" DmgOut +\d+ \S+ D1:2031", cold);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData(""", { "sid": 1020, "index": 2 }""", true)]
    public void Ibbet_ties_no_ears_alone(string friend, bool isTied)
    {
        var fight = ReadyFight.Parse($$"""
            {
              "sid": 3001, "seed": 1,
              "attacker_team": [{ "fights": [{ "sid": 1060, "index": 1 }{{friend}}] }],
              "defender_team": [{ "fights": [{ "sid": 2030, "index": 1 }] }]
            }
            """);
        Assert.Equal(isTied, Tell(HeadlessBattle.Create(fight)).Contains("skill:106031", StringComparison.Ordinal));
    }

    /// <summary>Whom Ibbet tied before is free when she ties others.</summary>
    [Fact]
    public void Three_friends_share_what_hurts()
    {
        const long Linked = 30601;
        var fight = ReadyFight.Parse("""
            {
              "sid": 3011, "seed": 2, "fight_type": 13,
              "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }, { "sid": 1020, "index": 2 }, { "sid": 1040, "index": 3 }, { "sid": 1060, "index": 4 }] }]
            }
            """);
        var tied = Frames(HeadlessBattle.Create(fight)).Select(static scene => scene.Battle.AllFighters.Count(static fighter => fighter.Effect.GetAloneEffect(Linked, true) != null));
        Assert.Equal(3, tied.Max());
    }

    /// <summary>Without what an effect does, be it as small as it may, this fight goes differently. In one run chance may hide it.</summary>
    [Fact]
    public void Every_effect_of_the_game_makes_a_difference()
    {
        var fight = Read("kinds");
        var idle = Rows<battle_effect_cfg>().Where(row => !Markers.Contains(row.EffectType) && !Unseen.Contains(row.id)).ToList();
        for (var run = 0; run < 20 && idle.Count > 0; run++, fight.seed++)
        {
            var whole = SeenFight.Play(fight, true).ToList();
            idle = [.. idle.AsParallel().Where(row => IsSame(row, whole, false) && IsSame(row, whole, true))];
        }
        Assert.Equal([], idle.Select(row => row.id).Order());

        bool IsSame(battle_effect_cfg row, List<SeenFight.Moment> whole, bool isTold)
        {
            var frame = 0;
            foreach (var moment in SeenFight.Play(fight, isTold, row))
            {
                if (frame == whole.Count || moment.Values != whole[frame].Values) return false;
                if (isTold && !Others(moment).SequenceEqual(Others(whole[frame]))) return false;
                frame++;
            }
            return frame == whole.Count;

            IEnumerable<string> Others(SeenFight.Moment moment) => moment.Told.Where(line => !line.Contains($":{row.id}x"));
        }
    }

    [Fact]
    public void Every_missile_flies_every_summon_comes_and_a_buff_is_shared()
    {
        var text = Tell(HeadlessBattle.Create(Read("kinds")));
        var rows = Rows<missle_cfg>().Select(row => row.id).Concat(Rows<summon_cfg>().Select(row => row.id));
        Assert.Equal([], rows.Where(id => !text.Contains($":{id}x")));
        Assert.Contains("Shared", text);
    }

    /// <summary>The Practice Post offers them by name. What ends with another effect is no choice of its own.</summary>
    [Theory]
    [InlineData("zh")]
    [InlineData("en")]
    public void Every_effect_missile_and_summon_has_a_name(string language)
    {
        var texts = File.ReadLines(Path.Combine(Sample, "texts", language + ".txt")).Select(line => line.Split('=')[0]).ToHashSet();
        var offered = Rows<battle_effect_cfg>().Where(row => !row.IsChild).Select(row => row.id)
            .Concat(Rows<missle_cfg>().Select(row => row.id)).Concat(Rows<summon_cfg>().Select(row => row.id));
        Assert.Equal([], offered.Select(id => $"effect.{id}").Where(text => !texts.Contains(text)));
    }

    /// <summary>Tansy's run: a dash and four strokes, of which the second is repeated.</summary>
    [Fact]
    public void The_text_tells_every_frame_of_a_skill_and_what_fighters_do_beside_casting()
    {
        var text = Tell(HeadlessBattle.Create(Read("duel")));
        var cast = text[text.IndexOf("skill:101041", StringComparison.Ordinal)..];
        Assert.Equal(["0", "1", "2", "2", "3"], Regex.Matches(cast, @" Frame +A1:1010 frame:101041(\d)").Take(5).Select(frame => frame.Groups[1].Value));
        Assert.All((string[])["Walk", "LieDown", "GetUp"], word => Assert.Matches($@"\d {word} +[AD]\d:", text));
    }

    /// <summary>What a blow does beside hurting comes with its hit, not beside it.</summary>
    [Fact]
    public void Nothing_hinders_who_has_dodged_the_blow()
    {
        var groups = Rows<battle_trigger_data_cfg>().SelectMany(frame => frame.TargetEffects).Concat(Rows<missle_cfg>().SelectMany(missile => missile.TargetEffects));
        Assert.DoesNotContain(groups, group => group.Any(effect => effect?.EffectType == ESkillEffectType.EffDamage)
            && group.Any(effect => effect?.ImpactType == BattleDef.EffectType.Subtract));
    }

    /// <summary>Whatever its kind calls the end.</summary>
    [Theory]
    [InlineData("guard")]
    [InlineData("bells")]
    [InlineData("duel")]
    public void A_hard_fight_can_be_won_and_lost(string name)
    {
        var ends = Enumerable.Range(1, 16).AsParallel().Select(seed =>
        {
            var fight = Read(name);
            fight.seed = (uint)seed;
            return BattleRun.Win(HeadlessBattle.Create(fight));
        });
        Assert.InRange(ends.Count(static isWon => isWon), 6, 15);
    }

    /// <summary>Heroes who last for ever, and hurt nobody.</summary>
    [Theory]
    [InlineData(3007, EBattleType.SeasonBoss, 2051, false)]
    [InlineData(3009, EBattleType.HeroTry, 2050, true)]
    public void Only_a_boss_who_never_goes_out_is_beaten_by_waiting(int stage, EBattleType kind, int boss, bool isWon)
    {
        var fight = ReadyFight.Parse($$"""
            {
              "sid": {{stage}}, "seed": 1, "fight_type": {{(int)kind}},
              "attacker_team": [{ "fights": [{ "sid": 1020, "index": 1, "attrs": { "max_hp": 900000000, "atk": 1, "speed": 4 } }] }],
              "defender_team": [{ "fights": [{ "sid": {{boss}}, "index": 1 }] }]
            }
            """);
        Assert.Equal(isWon, BattleRun.Win(HeadlessBattle.Create(fight)));
    }

    [Fact]
    public void Another_seed_is_another_fight()
    {
        var fight = Read("two");
        var text = Tell(HeadlessBattle.Create(fight));
        fight.seed++;
        Assert.NotEqual(text, Tell(HeadlessBattle.Create(fight)));
    }

    private static i_fight_arg Read(string name) => ReadyFight.Parse(File.ReadAllText(Path.Combine(Sample, "fights", name + ".json")));

    private static IEnumerable<T> Rows<T>() where T : TamselCore.Config => TamselCore.ConfigManager.Instance.GetConfigDic<T>()!.Select(row => row!);

    private static IEnumerable<BattleScene> Frames(BattleScene scene)
    {
        HeadlessBattle.Start(scene);
        return Runs.Frames(scene);
    }

    private static List<ulong> StatesOf(BattleScene scene) => [.. Frames(scene).Select(frame => frame.StateHash())];

    private static string Tell(BattleScene scene)
    {
        var writer = new StringWriter(); // a restarted battle goes on telling
        _ = new BattleEventText(scene, writer);
        var result = HeadlessBattle.Run(scene);
        writer.Write($"{result} after {scene.Frame} frames, state {scene.StateHash():x16}");
        return writer.ToString();
    }
}
