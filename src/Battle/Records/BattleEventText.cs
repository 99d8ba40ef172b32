/*
 * Writes battle events as lines of text to the writer it is given. The constructor does the
 * wiring: it subscribes to the battle, the scene, the teams and the objects already there, and
 * hands objects created later to Follow. From then on events drive it: a handler picks what is
 * worth a line and passes a name and arguments to Tell, which puts the scene's current frame in
 * front and turns each argument into text with Describe. The set of lying objects is the only
 * state that changes between events, and it keeps one fall from being told twice.
 */
using System.Globalization;
using static BattleDef;

/// <summary>
/// Tells a battle as text, one line an event: frame, name, who, and what came with it. Two runs of one battle tell the same.
/// </summary>
public sealed class BattleEventText
{
    /// <summary>
    /// Followed on each object. The member's name itself becomes the name in the text, so renaming
    /// one changes the lines, and two records can then differ without any change in the battle.
    /// </summary>
    private static readonly ESceneObjectViewEvent[] ObjectEvents =
    [
        ESceneObjectViewEvent.SceneObjectReborn, ESceneObjectViewEvent.Dodge, ESceneObjectViewEvent.Block, ESceneObjectViewEvent.Immune,
        ESceneObjectViewEvent.EffUnDead, ESceneObjectViewEvent.SkillGuide, ESceneObjectViewEvent.SkillInterrupt,
        ESceneObjectViewEvent.EffectBegin, ESceneObjectViewEvent.EffectValueOverlay,
        ESceneObjectViewEvent.EffectValueDownOverlay, ESceneObjectViewEvent.EffectEnd, ESceneObjectViewEvent.EffBreak,
        ESceneObjectViewEvent.EffReflex, ESceneObjectViewEvent.EffectHit, ESceneObjectViewEvent.ChangeMpShow, ESceneObjectViewEvent.SummonBegin, ESceneObjectViewEvent.SummonBorn, ESceneObjectViewEvent.SummonDie, ESceneObjectViewEvent.Die,
        ESceneObjectViewEvent.AwaitFighterEnter,
    ];

    /// <summary>
    /// These are raised on the battle, not on an object, so their arguments are told just as they
    /// come, without an owner put in front.
    /// </summary>
    private static readonly EStatisticsEvent[] Amounts = [EStatisticsEvent.DmgOut, EStatisticsEvent.DmgOutReal, EStatisticsEvent.HpRecover, EStatisticsEvent.CreateGuard];

    private static readonly EBattleStateView[] BattleEvents =
        [EBattleStateView.StillFrameStart, EBattleStateView.StillFrameEnd, EBattleStateView.AwaitBeginRun, EBattleStateView.DoAutoGhostSkill, EBattleStateView.DoPetSkill];

    private readonly BattleScene scene;
    /// <summary>
    /// Only written to here; flushing and closing it stay with whoever handed it in.
    /// </summary>
    private readonly TextWriter writer;

    /// <summary>Knocked down, or landed after a flight.</summary>
    private readonly HashSet<SceneObject> lying = [];

    /// <summary>
    /// Follow does not remember whom it was given, so each object should reach it once, or its
    /// lines come twice. Fighters still waiting are kept in a collection of their own and need
    /// their own loop, or their entry would go untold.
    /// </summary>
    public BattleEventText(BattleScene scene, TextWriter writer)
    {
        this.scene = scene;
        this.writer = writer;
        foreach (var key in Amounts) scene.Battle.AddEvent(key, args => Tell(key.ToString(), args));
        foreach (var key in BattleEvents) scene.Battle.AddEvent(key, args => Tell(key.ToString(), args));
        scene.AddEvent(EBattleStateView.EndFight, args => Tell(nameof(EBattleStateView.EndFight), args));
        // OfType also passes over empty team slots. The lambda holds on to the team because the
        // line has to name the side.
        foreach (var team in scene.Battle.AllTeams.OfType<TeamData>()) team.Hear<SpChange>(ETeamEvent.ChangeSp, change => TellMarks(team, change));
        foreach (var obj in scene.AllSceneObjects.Values) Follow(obj);
        foreach (var fighter in scene.AwaitFighters.Values) Follow(fighter);
        scene.ObjectCreated += Follow;
        scene.EffectTold += (fate, effect) => Tell(fate.ToString(), [effect.BindSceneObject, effect]);
        scene.FrameTold += (caster, frame) => Tell("Frame", [caster, frame]);
    }

    /// <summary>
    /// Subscribes to all that is told of one object. Starts of behaviours are heard on the object
    /// itself, their stops on its ObjBehavior.
    /// </summary>
    private void Follow(SceneObject obj)
    {
        foreach (var key in ObjectEvents)
        {
            // The object goes first and is taken out of the rest by reference, so arguments of
            // (obj, effect) and of (effect) alone both read "obj effect". Null arguments stay and
            // show as "-".
            obj.AddEvent(key, args => Tell(key.ToString(), [obj, .. args.Where(arg => !ReferenceEquals(arg, obj))]));
        }
        obj.Hear<BaseBehavior>(ESceneObjectViewEvent.DoBehavior, TellBegin);
        obj.Hear<BaseBehavior>(ESceneObjectViewEvent.DoPassiveBehavior, TellBegin);
        obj.ObjBehavior.Hear<BaseBehavior>(ESceneObjectViewEvent.StopBehavior, TellEnd);
        obj.Hear<PropChange>(ESceneObjectViewEvent.Prop, TellCritical);
    }

    /// <summary>
    /// A behaviour without a case here leaves no line, and neither does a cast whose Data is null.
    /// </summary>
    private void TellBegin(BaseBehavior behavior)
    {
        var self = behavior.BindSceneObject;
        switch (behavior)
        {
            case CastBehavior { Data: { } skill }:
                Tell("Cast", [self, skill]);
                break;
            case RushToNearestFrontBehavior walk:
                Tell("Walk", [self, walk.TargetFighter]);
                break;
            case RushAwayBehavior flight:
                Tell("Flee", [self, flight.AwayFighter]);
                break;
            case DownBehavior:
            // A stun counts as lying only while EffAtkDown is on the object; otherwise it goes on
            // to the plain stun below. Add returns false for someone already down, so a second
            // knock writes nothing.
            case HitStunBehavior when self.Effect.ContainsEffect<EffAtkDown>():
                if (lying.Add(self)) Tell("LieDown", [self]);
                break;
            case HitStunBehavior:
                Tell("Stunned", [self]);
                break;
            case RebornBehavior:
                Tell("Reborn", [self]);
                break;
        }
    }

    /// <summary>Who is hit once more stays down, and who dies as well.</summary>
    private void TellEnd(BaseBehavior behavior)
    {
        var self = behavior.BindSceneObject;
        // The order of the tests matters: Remove must not run while another stun or fall is next,
        // or the object would be forgotten and told as lying again. Down, then stunned, then free
        // gives one LieDown and one GetUp. The dead are removed from the set too, but get no
        // GetUp.
        if (self.ReadyDoBehavior is not (HitStunBehavior or DownBehavior) && lying.Remove(self) && !self.IsDie) Tell("GetUp", [self]);
    }

    /// <summary>What skills give and take; the marks that come with time would only be noise.</summary>
    private void TellMarks(TeamData team, SpChange change)
    {
        // A change of 0 is dropped as well, whatever caused it.
        if (change is { Change: not 0, UpdateTime: false }) Tell("Sp", [team.TeamType, change.Change]);
    }

    private void TellCritical(PropChange change)
    {
        if (change is { Prop: EFightProp.Hp, IsCritical: true }) Tell("Critical", [change.Fighter]);
    }

    /// <summary>
    /// The frame is set right in 6 places and the name padded to 24, so arguments line up from
    /// column 32. TrimEnd takes off the padding when there are no arguments.
    /// </summary>
    private void Tell(string name, object?[] args) =>
        writer.WriteLine($"{scene.Frame,6} {name,-24}{string.Join(' ', args.Select(Describe))}".TrimEnd());

    /// <summary>
    /// The order of the arms counts: a Point object must come before other scene objects, and
    /// double before IFormattable, which it also implements. An attacking fighter at PosIndex 2
    /// with Sid 1001 reads "A2:1001", one with Sid 0 just "A2"; any side but Attacker and Point
    /// gets "D". Enums pass as IFormattable and show their names. The invariant culture keeps 0.25
    /// from becoming "0,25" on another machine.
    /// </summary>
    private static string Describe(object? value) => value switch
    {
        null => "-",
        SceneObject { TeamType: ETeamType.Point } => "point",
        SceneObject obj => $"{(obj.TeamType == ETeamType.Attacker ? "A" : "D")}{obj.PosIndex}{((obj as Fighter)?.Data.Sid is > 0 and var sid ? $":{sid}" : "")}",
        SkillData skill => $"skill:{skill.Sid}",
        CastEffect cast => $"{cast.GetType().Name}:{cast.SkillSid}",
        TriggerData frame => $"frame:{frame.id}",
        BaseEffect effect => $"{effect.GetType().Name}:{effect.AloneSid}x{effect.OverlayCount}",
        double number => number.ToString("0.####", CultureInfo.InvariantCulture),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        bool flag => flag ? "yes" : "no",
        _ => value.GetType().Name,
    };
}
