/// <summary>A wall: a rectangle for those who look at it, a row of disks for those who run into it.</summary>
public class CollideWall(int blockCount) : CollideRect
{
    public List<CollideCircle> Blocks = new(blockCount);
    public QVMatrix2X2 m;

    public void Clear() => Blocks.Clear();
}
