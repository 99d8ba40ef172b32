/*
 * Edits the stored list of blades for a brush. World positions are first made relative to the
 * ground's corner, as the list keeps them. The cells that are drawn hold copies, so a stroke that
 * removes or recolours blades files the whole list again, while a new blade is only added to its
 * cell.
 */
namespace Game.Scenery.Grass;

// How the meadow is painted. Places are in the world.
public sealed partial class CGrassRenderer
{
    [Stored] public BrushMode brush_mode { get; set; }
    [Stored] public float brush_radius { get; set; } = 1;

    /// <summary>Blades that one stroke takes away.</summary>
    [Stored] public int density { get; set; } = 1;

    /// <summary>No blade stands nearer to another.</summary>
    [Stored] public float spacing { get; set; } = 0.1f;

    public enum BrushMode
    {
        Grass = 0,
        Color = 1,
    }

    public void AddGrass(Vector3 pos, float rot_y, float scale_y)
    {
        // Stored places count from the corner, so the meadow can move with its node.
        var place = pos - Corner;
        foreach (var blade in m_listObjctInfos)
            if (IsWithin(blade.pos, place, spacing)) return;
        var added = new ObjctInfo(place, rot_y, scale_y, Vector3.One);
        m_listObjctInfos.Add(added);
        // Without cells the blade is only listed; RefreshSpaceNode files it once they exist.
        if (space_manager is not null) File(added);
    }

    /// <summary>It is drawn until the cells are filled again.</summary>
    public void DelGrass(int index)
    {
        if ((uint)index < (uint)m_listObjctInfos.Count) m_listObjctInfos.RemoveAt(index);
    }

    /// <summary>Thins the grass under the brush out, at random.</summary>
    public void DelGrass(Vector3 pos)
    {
        var place = pos - Corner;
        var found = new List<int>();
        for (var i = m_listObjctInfos.Count - 1; i >= 0; i--)
            if (IsWithin(m_listObjctInfos[i].pos, place, brush_radius)) found.Add(i);
        // Picks density blades by swapping random ones to the end of the list. With 5 found and a
        // density of 2, last goes from 4 to 2, the first 3 entries are dropped and 2 remain.
        if (found.Count > density)
        {
            var last = found.Count - 1;
            for (var i = 0; i < density; i++, last--)
            {
                var chosen = SharedRandom.Next(0, last);
                (found[chosen], found[last]) = (found[last], found[chosen]);
            }
            found.RemoveRange(0, last + 1);
            // Highest index first again, since the swaps broke that order and each removal shifts
            // the blades behind it.
            found.Sort(static (a, b) => b.CompareTo(a));
        }
        foreach (var index in found) m_listObjctInfos.RemoveAt(index);
        RefreshSpaceNode();
    }

    public void DelAll()
    {
        m_listObjctInfos.Clear();
        space_manager?.Clear();
    }

    /// <summary>Of blades that stand too near to each other the first one stays.</summary>
    public void DelRepeat()
    {
        for (var i = 0; i < m_listObjctInfos.Count; i++)
        {
            var place = m_listObjctInfos[i].pos;
            // Running backwards, a removal moves only blades that were already compared, and blade
            // i keeps its index.
            for (var j = m_listObjctInfos.Count - 1; j > i; j--)
                if (Vector3.DistanceSquared(m_listObjctInfos[j].pos, place) <= spacing * spacing) m_listObjctInfos.RemoveAt(j);
        }
        RefreshSpaceNode();
    }

    public void FillGrassColor(Vector3 pos, Color col)
    {
        var place = pos - Corner;
        // Blades are structs, so the changed copy has to be written back into the list. Alpha is
        // dropped.
        for (var i = 0; i < m_listObjctInfos.Count; i++)
            if (IsWithin(m_listObjctInfos[i].pos, place, brush_radius)) m_listObjctInfos[i] = m_listObjctInfos[i] with { col = new(col.R, col.G, col.B) };
        RefreshSpaceNode();
    }

    /// <summary>Height does not count.</summary>
    private static bool IsWithin(Vector3 blade, Vector3 place, float distance) =>
        Vector2.DistanceSquared(new(blade.X, blade.Z), new(place.X, place.Z)) <= distance * distance;
}
