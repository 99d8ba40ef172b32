/*
 * Binds clips to the nodes and members below a root and blends what they play. Bind turns each
 * track into the number of a place, which indexes driven, values and mixedIn alike. A step is
 * Begin, then any number of Mix calls, which change only the values, then Write, which puts the
 * places mixed in this step into the tree. Values outlast the step, so that the next one can blend
 * on from them.
 */
namespace Engine.Animation;

/// <summary>
/// Everything below a node that clips have driven so far, found once, with the values that it shows.
/// In a step, clips are mixed in one after the other and then written to the tree together.
/// </summary>
internal sealed class Rig(Node root)
{
    /// <summary>Whoever lacks more is the wrong tree for the clip.</summary>
    private const int MostMissing = 2000;

    private readonly Dictionary<AnimationClip, BoundClip> clips = [];
    private readonly Dictionary<string, Transform?> nodes = [];
    /// <summary>
    /// Transform tracks have "" as class and the part's name as member. -1 is kept for what was not
    /// found, so it is looked for and warned of once.
    /// </summary>
    private readonly Dictionary<(string Path, string Class, string Member), int> places = [];
    private Place[] driven = new Place[64];
    private Vector4[] values = new Vector4[64];
    private int[] mixedIn = new int[64];
    private int count, step, missing;

    public BoundClip Bind(AnimationClip clip)
    {
        // A clip is bound once; later calls get the same places, even if nodes have been added or
        // moved since.
        if (clips.TryGetValue(clip, out var known)) return known;
        // what was found for another clip may have moved since
        nodes.Clear();
        // The limit counts for each clip by itself.
        missing = 0;
        return clips[clip] = new BoundClip(clip,
            Array.ConvertAll(clip.Tracks, track => PlaceOf(track.Path, "", track.Part.ToString(), track.Part)),
            Array.ConvertAll(clip.Members, track => PlaceOf(track.Path, track.Class, track.Member, default)));
    }

    /// <summary>
    /// Has to come before the first Mix: step and mixedIn both start at 0, so without it an
    /// untouched place would pass for one already mixed in.
    /// </summary>
    public void Begin() => step++;

    /// <summary>
    /// Lays a moment of a clip over what this step has so far. Where that is nothing, it is mixed with what the last
    /// step left, by <paramref name="shareOverLast"/>.
    /// </summary>
    public void Mix(BoundClip bound, float time, float share, float shareOverLast)
    {
        if (bound.Clip.IsGone) return;
        var tracks = bound.Clip.Tracks;
        var places = bound.Tracks;
        // A negative place was not found, and its track is passed over.
        for (var i = 0; i < tracks.Length && i < places.Length; i++)
            if (places[i] >= 0) Mix(places[i], tracks[i].At(time), tracks[i].Part, share, shareOverLast);
        var members = bound.Clip.Members;
        // The default part is Position, which makes a single number blend in a straight line,
        // without the normalising that rotations get.
        for (var i = 0; i < members.Length; i++)
            if (bound.Members[i] is var place and >= 0) Mix(place, new Vector4(members[i].Curve.Evaluate(time), 0, 0, 0), default, share, shareOverLast);
    }

    /// <summary>
    /// Without transforms, only members are written; the blended positions, rotations and scales
    /// stay in values.
    /// </summary>
    public void Write(bool withTransforms)
    {
        for (var i = 0; i < count; i++)
        {
            ref readonly var place = ref driven[i];
            // What no clip touched in this step is left alone in the tree, so other code can drive
            // it.
            if (mixedIn[i] != step || place.Owner.IsGone) continue;
            var value = values[i];
            if (place.Member is not null) place.Member.Value = value.X;
            else if (!withTransforms) continue;
            else if (place.Part == TrackPart.Position) place.Transform!.LocalPosition = new Vector3(value.X, value.Y, value.Z);
            else if (place.Part == TrackPart.Scale) place.Transform!.LocalScale = new Vector3(value.X, value.Y, value.Z);
            else place.Transform!.LocalRotation = new Quaternion(value.X, value.Y, value.Z, value.W);
        }
    }

    private void Mix(int place, Vector4 value, TrackPart part, float share, float shareOverLast)
    {
        // The first clip on a place in a step blends over the last step's value, by shareOverLast;
        // later ones blend over the earlier ones, by share. A fade that goes from 0.25 to 0.5
        // passes (0.5 - 0.25) / (1 - 0.25) = 1/3: a third of the 0.75 that is left brings the
        // value to 0.5.
        if (mixedIn[place] != step)
        {
            mixedIn[place] = step;
            share = shareOverLast;
        }
        ref var shown = ref values[place];
        shown = share >= 1 ? value : TransformTrack.Mix(shown, value, share, part);
    }

    private int PlaceOf(string path, string className, string member, TrackPart part)
    {
        if (places.TryGetValue((path, className, member), out var known)) return known;
        // Not kept in places, so another clip that names the same thing can still have it looked
        // for.
        if (missing == MostMissing) return -1;
        var number = Find(path, className, member, part) is { } place ? Add(place) : -1;
        if (number < 0)
        {
            missing++;
            GameConsole.Warning($"Animation of {root.Name}: there is no {(className == "" ? "node" : $"{className}.{member} at")} '{path}'", root);
        }
        return places[(path, className, member)] = number;
    }

    /// <summary>
    /// The value starts as what the tree shows now, so a first blend with a share below 1 begins
    /// there. The three arrays grow together, since one number indexes them all.
    /// </summary>
    private int Add(Place place)
    {
        if (count == values.Length)
        {
            Array.Resize(ref driven, count * 2);
            Array.Resize(ref values, count * 2);
            Array.Resize(ref mixedIn, count * 2);
        }
        (driven[count], values[count]) = (place, place.Value);
        return count++;
    }

    private Place? Find(string path, string className, string member, TrackPart part)
    {
        // A path that leads nowhere is kept as null, which saves a search for each further track
        // on it until the next Bind.
        if (!nodes.TryGetValue(path, out var at)) nodes[path] = at = path == "" ? root.Transform : root.Transform.Find(path);
        if (at == null) return null;
        if (className == "") return new Place(at, at, null, part);
        EngineObject? owner = className == nameof(Node) ? at.Node : StoredTypes.Find(className) is { } type ? at.Node.Get(type) : null;
        return owner != null && MemberBinding.Bind(owner, member) is { } binding ? new Place(owner, null, binding, default) : null;
    }

    /// <summary>
    /// Either Transform or Member is set, never both. Owner is what Write checks before it touches
    /// the place.
    /// </summary>
    private readonly record struct Place(EngineObject Owner, Transform? Transform, MemberBinding? Member, TrackPart Part)
    {
        public Vector4 Value => Transform is null ? new Vector4(Member!.Value, 0, 0, 0)
            : Part == TrackPart.Position ? new Vector4(Transform.LocalPosition, 0)
            : Part == TrackPart.Scale ? new Vector4(Transform.LocalScale, 0)
            : new Vector4(Transform.LocalRotation.X, Transform.LocalRotation.Y, Transform.LocalRotation.Z, Transform.LocalRotation.W);
    }
}
