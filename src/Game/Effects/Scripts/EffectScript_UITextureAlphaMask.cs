namespace Game.Effects.Scripts;

/// <summary>Places the mask of the picture on its node.</summary>
public sealed class EffectScript_UITextureAlphaMask : UIAlphaMask;
