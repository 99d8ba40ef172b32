namespace Engine.Sequencing;

/// <summary>A component that takes its time from a sequence.</summary>
public interface ITimeControl
{
    void OnTimeStart();
    void SetTime(double time);
    void OnTimeStop();
}
