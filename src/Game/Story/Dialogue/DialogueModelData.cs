namespace Game.Story.Dialogue;

/// <summary>Where a model stands in a dialogue.</summary>
public sealed class DialogueModelData(string path, int position, float x, float y, float z, float angleX, float angleY, float angleZ)
{
    public string ModelResPath = path;
    public int ModelPosition = position;
    public Vector3 LocalPositionOffset = new(x, y, z);
    public Vector3 EulerAngles = new(angleX, angleY, angleZ);
}
