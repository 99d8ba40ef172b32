/*
 * Holds the running toggles that name it as their group and, when one goes on or joins while on,
 * switches off the rest through Toggle.Set.
 */
namespace Engine.UI.Controls;

/// <summary>Keeps at most one of its toggles on.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];

    /// <summary>The player may switch the last one off.</summary>
    [Stored] public bool AllowNone { get; set; }

    public IReadOnlyList<Toggle> Toggles => toggles;

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsOn) SwitchOffOthers(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle chosen)
    {
        // Set raises Changed, and a listener may add or remove toggles; looping over the list
        // itself would then throw.
        foreach (var toggle in toggles.ToArray())
        {
            if (!ReferenceEquals(toggle, chosen)) toggle.Set(false);
        }
    }

    internal bool MaySwitchOff(Toggle toggle) => AllowNone || toggles.Exists(t => !ReferenceEquals(t, toggle) && t.IsOn);
}
