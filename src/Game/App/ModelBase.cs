/// <summary>A service of the game that needs no node. All of them are made at the start and disposed together.</summary>
public class ModelBase
{
    public virtual void Reg() { }

    public virtual void RegLater() { }

    public virtual void Dispose() { }
}
