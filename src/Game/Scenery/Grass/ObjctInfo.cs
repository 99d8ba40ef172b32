namespace Game.Scenery.Grass;

/// <summary>One blade, as the scene stores it: its place from the corner of the ground, its turn, its height and its colour.</summary>
[Stored]
public record struct ObjctInfo
{
    public Vector3 pos;
    public float rot_y;
    public float scale_y;
    public Vector3 col;

    public ObjctInfo(Vector3 v, float r_y, float s_y, Vector3 c) => (pos, rot_y, scale_y, col) = (v, r_y, s_y, c);
}
