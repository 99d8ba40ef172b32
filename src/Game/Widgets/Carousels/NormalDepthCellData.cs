namespace Game.Widgets.Carousels;

/// <summary>An entry of a <see cref="MyDepthScrollList"/>, and who fills its node.</summary>
public class NormalDepthCellData(MyScrollList.InitItem? init, int ind, MyScrollList.EffectActive? active)
{
    public int GetIndex() => ind;

    public void Execute(Transform trans)
    {
        try
        {
            init?.Invoke(trans, ind);
        }
        catch (Exception e)
        {
            Log.Error(e, $"{nameof(MyDepthScrollList)} could not show entry {ind}");
        }
    }

    public void EffectActive(int index, bool isActive)
    {
        try
        {
            active?.Invoke(index, isActive);
        }
        catch (Exception e)
        {
            Log.Error(e, $"{nameof(MyDepthScrollList)} could not tell that entry {index} has {(isActive ? "come into" : "left")} the middle");
        }
    }
}
