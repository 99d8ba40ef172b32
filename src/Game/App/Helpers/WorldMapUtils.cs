namespace Game.App.Helpers;

public class WorldMapUtils
{
    /// <summary>One key for a place on the world map; v is 0 to 65535.</summary>
    public static int UVToInt(int u, int v) => u << 16 | v;

    public static int UVToInt(Int2 v) => UVToInt(v.u, v.v);
}
