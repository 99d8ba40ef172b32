namespace Game.Script;

/// <summary>Lets the clip of the guild's ranking uncover one entry after the other.</summary>
public sealed class AnimationEventsLua : Component
{
    private const string ViewName = "prf_sp_GuildRankinfoView";
    private const int EntriesPlace = 3;

    /// <summary>The first entry is 1.</summary>
    [CalledByClips]
    public void AnimationEventCall(int i)
    {
        var view = Scene.Find(ViewName);
        if (view == null || view.Transform.ChildCount <= EntriesPlace) return;
        var entries = view.Transform.Child(EntriesPlace);
        if (i >= 1 && i <= entries.ChildCount) entries.Child(i - 1).Node.Active = true;
    }
}
