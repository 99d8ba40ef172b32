/// <summary>Names an effect on some fighter: the owner's uid and the effect's key there.</summary>
public readonly record struct BindEffect(long Uid, long EffectSid);
