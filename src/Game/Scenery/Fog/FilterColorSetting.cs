namespace Game.Scenery.Fog;

/// <summary>Beside a scene's setting: colours, one for each stage of a story, that lie over everything.</summary>
public class FilterColorSetting : Component
{
    private static readonly ShaderProperty ID_IsFilterColor = "_IsFilterColor", ID_FilterColor = "_FilterColor";

    public List<Color> FilterColors = [];
    [NotStored] public int mCurIndex;

    private EnvironmentSetting? mEnvSetting;

    public int StageCount => FilterColors.Count;

    public void OpenFilterColor() => Shader.Globals.Set(ID_IsFilterColor, 1);

    public void CloseFilterColor()
    {
        Shader.Globals.Set(ID_IsFilterColor, 0);
        SetFilterColor(Color.White);
    }

    public void SetFilterColor(Color col) => Shader.Globals.Set(ID_FilterColor, col);

    public void SetFilterColorByIndex(int index)
    {
        if ((uint)index >= (uint)StageCount) return;
        OpenFilterColor();
        SetFilterColor(FilterColors[index]);
    }

    /// <summary>The last stage stays.</summary>
    public void SetFilterColorNext()
    {
        if (StageCount == 0) return;
        mCurIndex = Math.Min(mCurIndex, StageCount - 1);
        SetFilterColor(FilterColors[mCurIndex++]);
    }

    public void RecoveryFilterColor()
    {
        mCurIndex = 0;
        SetFilterColorByIndex(0);
    }

    protected override void OnCreate()
    {
        CloseFilterColor();
        mEnvSetting = Node.Get<EnvironmentSetting>();
        if (mEnvSetting != null) mEnvSetting.mFilterSetting = this;
    }

    protected override void OnDestroy()
    {
        CloseFilterColor();
        if (mEnvSetting != null) mEnvSetting.mFilterSetting = null;
    }
}
