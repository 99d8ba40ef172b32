/*
 * Works out from the time which picture of the sheet is due and moves the texture's offset to it.
 * OnUpdate passes the time since enabling to Process, which also counts the rounds. Begin does its
 * setup once, called by OnStart or by Process, whichever comes first.
 */
namespace Game.Effects.Scripts;

/// <summary>Shows the pictures of a sheet one after another, the top row first.</summary>
public sealed class EffectScript_TextureLoop : Component
{
    private static readonly ShaderProperty MainTex = "_MainTex";

    /// <summary>Columns and rows.</summary>
    public int tileX = 1;
    public int tileY = 1;

    /// <summary>Pictures a second.</summary>
    public float framerate = 16;

    /// <summary>How often; below 1 without end. Then the last picture stays.</summary>
    public int Count;

    private Renderer? _render;
    private float _time;
    private int _count, oldindex = -1;
    private bool _isStarted;

    public void Process(float time)
    {
        if (!_isStarted) Begin();
        // _count rises at the start of each round, the first included. With a Count of 2 it
        // reaches 3 when the third round would begin, so two whole rounds are shown.
        if (Count < _count || _render is not { OwnMaterial: { } material }) return;
        var index = (int)(time * framerate) % (tileX * tileY);
        if (index == oldindex) return;
        oldindex = index;
        // With a limit, picture 0 only counts the round and leaves the offset alone, so the last
        // picture stays at the end. For the others, picture 5 of a 4 by 4 sheet is in column 1 and
        // row 1, which gives the offset 0.25 and 0.5.
        if (index == 0 && Count >= 1) _count++;
        else material.SetTextureOffset(MainTex, new(index % tileX / (float)tileX, 1 - (index / tileX + 1) / (float)tileY));
    }

    protected override void OnCreate() => _render = Node.Get<Renderer>();

    protected override void OnEnable() => (_count, _time, oldindex) = (0, 0, -1);

    protected override void OnStart() => Begin();

    protected override void OnUpdate()
    {
        Process(_time);
        _time += Clock.Delta;
    }

    /// <summary>
    /// Has to run before Process works out an index: it raises both tile counts to at least 1, and
    /// a 0 would make the remainder there divide by zero.
    /// </summary>
    private void Begin()
    {
        if (_isStarted) return;
        _isStarted = true;
        if (_render == null) _render = Node.Get<Renderer>();
        (tileX, tileY) = (Math.Max(tileX, 1), Math.Max(tileY, 1));
        if (_render is { OwnMaterial: { } material }) material.SetTextureScale(MainTex, new(1f / tileX, 1f / tileY));
    }
}
