namespace ResourceLoad;

/// <summary>The kinds of asset that the cache tells apart. Their names stand in its keys.</summary>
public enum AssetType
{
    eNone, eAB, eTemplate, eTexture, eAudioClip, eAnimationClip, eText, eShader, eSprite, eManifest, eMaterial, eFont,
    eScriptableObject, eVideoClip, eShaderVariantCollection, eAnimationController,
}
