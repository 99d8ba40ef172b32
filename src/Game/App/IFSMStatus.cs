namespace Game.App;

/// <summary>A state of <see cref="FSMSystem"/>.</summary>
public interface IFSMStatus
{
    void Init();

    void Enter();

    void Exit();

    void FixedTick(double fTick);

    string GetType();
}
