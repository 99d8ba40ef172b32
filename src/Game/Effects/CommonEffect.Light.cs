/*
 * Dims the scene through global shader values and marks single renderers as excluded from it.
 * SetGhostFadeState switches the keyword and sets both intensities, and UpdateGhostFadeIntensity
 * changes the intensities alone. The methods for bright figures and effects go through Exclude,
 * which writes the mark into a renderer's values and leaves its material alone.
 */
namespace EngineCenter;

// While the battle stands still the light goes down, but for those it is about.
public sealed partial class CommonEffect
{
    private const string DimmedKeyword = "_CONTROLLIGHT";
    private const float DimmedWithoutData = 0.1f, EffectsDimmedWithoutData = 0.3f;
    private static readonly ShaderProperty Light = "_ControlLightIntensity", EffectLight = "_ControlEffLightIntensity", Excluded = "_ExcludeControlLight";

    public void SetGhostFadeState(bool isEnable)
    {
        Shader.Globals.SetKeyword(DimmedKeyword, isEnable);
        // Full light is the value for switching off, so both intensities return to 1.
        var (light, effects) = (1f, 1f);
        // The pattern looks only at the reference, while the comparison also respects an operator
        // the type may define.
        if (isEnable && EffData is { } data && data != null) (light, effects) = (data.ControlIntensity, data.EffectControlIntensity);
        else if (isEnable)
        {
            GameConsole.Error(mCommonEffectDataPath + "异常");
            (light, effects) = (DimmedWithoutData, EffectsDimmedWithoutData);
        }
        Shader.Globals.Set(Light, light);
        Shader.Globals.Set(EffectLight, effects);
    }

    public void UpdateGhostFadeIntensity(float val)
    {
        // Light and effects get the same value here, and the keyword stays as it was.
        Shader.Globals.Set(Light, val);
        Shader.Globals.Set(EffectLight, val);
    }

    /// <summary>A bright figure keeps its light.</summary>
    public void SetRoleBright(Node? target, bool isBright, bool isCheckChangeMat = false)
    {
        foreach (var renderer in PartsOf(target))
            if (renderer.Material != null) Exclude(renderer, isBright, -1);
        // Emptied for the next user of this shared list.
        tempSkinnedMeshRendererList.Clear();
    }

    public void SetEffectBright(Node? target, bool isBright)
    {
        foreach (var renderer in Collect(target, tempRendererList))
        {
            if (renderer.Material == null) continue;
            Exclude(renderer, isBright, -1);
            // With two or more materials, slot 1 is marked in addition to the call with -1.
            if (renderer.MaterialCount > 1) Exclude(renderer, isBright, 1);
        }
        tempRendererList.Clear();
    }

    public void SetFucosBright(Node? target, bool isBright)
    {
        // Unlike SetEffectBright, this makes no separate call for a second material.
        foreach (var renderer in Collect(target, tempRendererList))
            if (renderer.Material != null) Exclude(renderer, isBright, -1);
        tempRendererList.Clear();
    }

    /// <summary>The renderer's other values stay.</summary>
    private void Exclude(Renderer renderer, bool isBright, int slot)
    {
        // Without the shared block nothing is marked.
        if (mMatPropertyBlock is not { } values) return;
        // The block serves all renderers in turn, so it must first take over this one's values.
        // Otherwise those of the renderer before would be written to it.
        renderer.GetValues(values, slot);
        values.Set(Excluded, isBright ? 1 : 0);
        renderer.SetValues(values, slot);
    }
}
