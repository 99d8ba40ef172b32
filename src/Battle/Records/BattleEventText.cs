using System.Globalization;
using static BattleDef;

/// <summary>
/// Tells a battle as text, one line an event: frame, name, who, and what came with it. Two runs of one battle tell the same.
/// </summary>
public sealed class BattleEventText
{
    private static readonly ESceneObjectViewEvent[] ObjectEvents =
    [
        ESceneObjectViewEvent.SceneObjectReborn, ESceneObjectViewEvent.Dodge, ESceneObjectViewEvent.Block, ESceneObjectViewEvent.Immune,
        ESceneObjectViewEvent.EffUnDead, ESceneObjectViewEvent.SkillGuide, ESceneObjectViewEvent.AtkColliderChange,
        ESceneObjectViewEvent.SkillInterrupt, ESceneObjectViewEvent.EffectBegin, ESceneObjectViewEvent.EffectValueOverlay,
        ESceneObjectViewEvent.EffectValueDownOverlay, ESceneObjectViewEvent.EffectEnd, ESceneObjectViewEvent.EffBreak,
        ESceneObjectViewEvent.EffReflex, ESceneObjectViewEvent.EffectHit, ESceneObjectViewEvent.ChangeMpShow, ESceneObjectViewEvent.SummonBegin, ESceneObjectViewEvent.SummonBorn, ESceneObjectViewEvent.SummonDie, ESceneObjectViewEvent.Die,
        ESceneObjectViewEvent.AwaitFighterEnter,
    ];

    private static readonly EStatisticsEvent[] Amounts = [EStatisticsEvent.DmgOut, EStatisticsEvent.DmgOutReal, EStatisticsEvent.HpRecover, EStatisticsEvent.CreateGuard];

    private static readonly EBattleStateView[] BattleEvents =
        [EBattleStateView.StillFrameStart, EBattleStateView.StillFrameEnd, EBattleStateView.AwaitBeginRun, EBattleStateView.DoAutoGhostSkill, EBattleStateView.DoPetSkill];

    private readonly BattleScene scene;
    private readonly TextWriter writer;

    public BattleEventText(BattleScene scene, TextWriter writer)
    {
        this.scene = scene;
        this.writer = writer;
        foreach (var key in Amounts) scene.Battle.AddEvent(key, args => Tell(key.ToString(), args));
        foreach (var key in BattleEvents) scene.Battle.AddEvent(key, args => Tell(key.ToString(), args));
        scene.AddEvent(EBattleStateView.EndFight, args => Tell(nameof(EBattleStateView.EndFight), args));
        foreach (var obj in scene.AllSceneObjects.Values) Follow(obj);
        foreach (var fighter in scene.AwaitFighters.Values) Follow(fighter);
        scene.ObjectCreated += Follow;
        scene.EffectTold += (fate, effect) => Tell(fate.ToString(), [effect.BindSceneObject, effect]);
    }

    private void Follow(SceneObject obj)
    {
        foreach (var key in ObjectEvents)
        {
            obj.AddEvent(key, args =>
            {
                if (key != ESceneObjectViewEvent.AtkColliderChange || args is not [EffMissle]) // one for each frame of each flight
                    Tell(key.ToString(), [obj, .. args.Where(arg => !ReferenceEquals(arg, obj))]);
            });
        }
        obj.Hear<BaseBehavior>(ESceneObjectViewEvent.DoBehavior, TellCast);
        obj.Hear<BaseBehavior>(ESceneObjectViewEvent.DoPassiveBehavior, TellCast);
        obj.Hear<PropChange>(ESceneObjectViewEvent.Prop, TellCritical);
    }

    private void TellCast(BaseBehavior behavior)
    {
        if (behavior is CastBehavior { Data: { } skill }) Tell("Cast", [behavior.BindSceneObject, skill]);
    }

    private void TellCritical(PropChange change)
    {
        if (change is { Prop: EFightProp.Hp, IsCritical: true }) Tell("Critical", [change.Fighter]);
    }

    private void Tell(string name, object?[] args) =>
        writer.WriteLine($"{scene.Frame,6} {name,-24}{string.Join(' ', args.Select(Describe))}".TrimEnd());

    private static string Describe(object? value) => value switch
    {
        null => "-",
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
