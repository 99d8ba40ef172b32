/*
 * Steps through a named list of sprites by elapsed time and hands the current one to the node's
 * ISpriteShown. Play picks the list and shows its first sprite at once, and OnUpdate then advances
 * the time until a run without loop is over.
 */
namespace Engine.Rendering;

[Stored]
public sealed class SpriteList
{
    public string Name = "";
    public Sprite?[] Sprites = [];
    public float Rate = 12;
}

/// <summary>Shows one sprite after the other on whatever shows sprites on its node.</summary>
public sealed class SpriteAnimation : Component
{
    private SpriteList? playing;
    private bool loops;
    private float time;

    [Stored] public List<SpriteList> Lists { get; set; } = [];
    [Stored] public bool PlayOnEnable { get; set; } = true;

    public bool IsPlaying => playing != null;

    public void Play(string name, bool loop)
    {
        // An unknown name or an empty list leaves null here, which also ends whatever was playing.
        playing = Lists.Find(list => list.Name == name && list.Sprites.Length > 0);
        (loops, time) = (loop, 0);
        if (playing != null) Show(playing.Sprites[0]);
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable && Lists.Count > 0) Play(Lists[0].Name, true);
    }

    protected override void OnUpdate()
    {
        if (playing == null) return;
        time += Clock.Delta;
        // At rate 12, half a second gives frame 6: of 4 sprites a loop shows index 2, while a
        // single run shows index 3 and ends.
        int frame = (int)(time * playing.Rate), count = playing.Sprites.Length;
        Show(playing.Sprites[loops ? frame % count : Math.Min(frame, count - 1)]);
        if (!loops && frame >= count) playing = null;
    }

    private void Show(Sprite? sprite)
    {
        if (Node.Get<ISpriteShown>() is { } shown) shown.Sprite = sprite;
    }
}
