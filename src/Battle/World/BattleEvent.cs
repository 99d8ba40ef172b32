/// <summary>The base of every battle object: an emitter that takes direct messages and can write down its state.</summary>
public abstract class BattleEvent : QVEvent
{
    /// <summary>A direct message to the object; each class has its own numbering.</summary>
    public virtual bool OnEvent(int msgId, object[] args) => true;

    public virtual void Clear() { }

    /// <summary>Whoever only watches the battle can't change it, not even by a fault.</summary>
    protected override bool IsGuest(Delegate listener) => listener.Method.Module != typeof(BattleEvent).Module;

    /// <summary>Writes every value that decides the object's next frames.</summary>
    public virtual void WriteState(StateWriter writer) { }
}
