namespace Game.Widgets.Images;

/// <summary>Can be shown without colours.</summary>
public interface IGrayMember
{
    bool IsGray { get; }
    void SetGray(bool isGray);
}
