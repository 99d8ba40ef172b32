public abstract partial class BaseEffect
{
    public int GetOrignMaxTriggerCount() => 0;

    public int GetMaxTriggerCount() => 0;

    public int GetRemainTriggerCount() => GetMaxTriggerCount() - TriggerCount;

    public void MinusTriggerCount() { }

    public void OnTriggerOver() { }
}
