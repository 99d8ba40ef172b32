namespace Engine.UI.Layout;

/// <summary>Has an opinion on how large its rectangle should be; -1 is none.</summary>
public interface ILayoutSized
{
    /// <summary>Called before the widths are read, children first.</summary>
    void MeasureWidth() { }

    /// <summary>Called before the heights are read, when all widths are set.</summary>
    void MeasureHeight() { }

    float MinWidth { get; }
    float PreferredWidth { get; }
    float FlexibleWidth { get; }
    float MinHeight { get; }
    float PreferredHeight { get; }
    float FlexibleHeight { get; }

    /// <summary>The highest one with an opinion wins.</summary>
    int LayoutPriority { get; }
}
