public sealed partial class BattleManager
{
    public SceneObjectView? GetSceneObject(long uid) => SceneObjects.GetValueOrDefault(uid);

    public T? GetSceneObject<T>(long uid) where T : SceneObjectView => (T?)GetSceneObject(uid);

    /// <summary>The first fighter of the battle with this monster row.</summary>
    public Fighter? GetFighter(long monsterId) => Scene?.Battle.AllFighters.Find(fighter => fighter.Data?.Cfg?.id == monsterId);

    /// <summary>From the place of its skin among those of the card.</summary>
    public void SetSkinIndex(Fighter fighter, card_cfg cardCfg)
    {
        var place = Array.IndexOf(cardCfg.skin, fighter.SkinSid);
        if (place >= 0) fighter.SkinIndex = place + 1;
    }
}
