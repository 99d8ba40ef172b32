namespace Game.Widgets.Carousels;

/// <summary>An entry of a <see cref="MyDepthScrollList"/>, and who fills its node.</summary>
public class NormalDepthCellData(MyScrollList.InitItem? init, int ind, MyScrollList.EffectActive? active)
{
    public int GetIndex() => ind;

    public void Execute(Transform trans) => init?.Invoke(trans, ind);

    public void EffectActive(int index, bool isActive) => active?.Invoke(index, isActive);
}
