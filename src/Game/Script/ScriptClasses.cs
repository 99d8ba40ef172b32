using Game.Script.Helpers;

namespace Game.Script;

/// <summary>What scripts can reach of the program.</summary>
public static class ScriptClasses
{
    private static readonly Lazy<ScriptTypes> types = new(Fill);

    public static ScriptTypes Types => types.Value;

    private static ScriptTypes Fill()
    {
        var filled = new ScriptTypes();
        foreach (var start in (Type[])[typeof(EngineObject), typeof(QVEvent), typeof(BaseBattle), typeof(ScriptClasses)]) filled.Add(start.Assembly);
        foreach (var date in (Type[])[typeof(DateTime), typeof(DayOfWeek)]) filled.Add(date);
        foreach (var helpers in (Type[])[
            typeof(EngineObjectExtends), typeof(EngineObjectExtention), typeof(TransformExtends), typeof(NodeExtends),
            typeof(AnimatorExtends), typeof(AnimationExtends), typeof(TransformTweens)]) filled.AddHelpers(helpers);
        return filled;
    }
}
