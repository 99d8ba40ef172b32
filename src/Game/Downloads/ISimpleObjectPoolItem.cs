namespace Game.Downloads;

/// <summary>What a pooled object does when it leaves its pool and when it comes back.</summary>
public interface ISimpleObjectPoolItem
{
    void OnSpwaned();
    void OnRecycled();
}
