namespace Battle.Tests.Harness;

/// <summary>
/// Tells what happens to a fighter's effects, in order: events as +row, *row for more stacks, /row for fewer and -row for
/// the end, and the moments at which passive skills fire by their names.
/// </summary>
public sealed class Story : FighterAI
{
    private readonly List<string> words = [];
    private readonly Fighter hero;

    public Story(Fighter hero)
    {
        this.hero = hero;
        hero.Scene.Battle.AddPassiveAI(this);
        On(ESceneObjectEvent.EffectBegin, "+");
        On(ESceneObjectViewEvent.EffectValueOverlay, "*");
        On(ESceneObjectViewEvent.EffectValueDownOverlay, "/");
        On(ESceneObjectEvent.EffectEnd, "-");
    }

    public string Take()
    {
        var text = string.Join(' ', words);
        words.Clear();
        return text;
    }

    public override void OnDoPassiveSkill(ESkillTriggerTime ev, Fighter? f, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        if (ReferenceEquals(f, hero)) words.Add(ev.ToString());
    }

    private void On(Enum key, string sign) => hero.AddEvent(key, args => words.Add(sign + ((BaseEffect)args[0]).AloneSid));
}
