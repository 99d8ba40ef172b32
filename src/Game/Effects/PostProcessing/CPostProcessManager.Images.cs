/*
 * Turns the enabled effects into one finished image. checkSpecificList has to run first: it fills
 * post_processings_fact, the list that OnRender then sorts, thins out by mode and draws. With two
 * or more effects the image travels through one spare texture, and each effect's commands run
 * before the next effect records its own. EndImage goes by the same list once the camera has
 * drawn.
 */
namespace Game.Effects.PostProcessing;

// One image: which effects, in which order, at which quality, from which texture into which.
public sealed partial class CPostProcessManager
{
    private Camera? m_CameraOld;
    private RenderTarget? m_rtTempDestination;

    /// <summary>Chooses the effects of this image.</summary>
    public void checkSpecificList(CPostProcessLayer.Quality quality)
    {
        post_processings_fact.Clear();
        foreach (var effect in post_processings)
        {
            var kind = effect is CBloom ? EMode.eBloom : EMode.eOther;
            // Bloom needs only its own bit; the others need theirs and also that nobody asks for
            // bloom alone. Quality None leaves an effect out here, so the drawing never has to
            // deal with it.
            if ((m_post_mode & kind) != 0 && (kind == EMode.eBloom || !GetOnlybloom()) && QualityOf(effect, quality) != CPostProcessLayer.Quality.None)
                post_processings_fact.Add(effect);
        }
    }

    /// <summary>Draws one image with the chosen effects.</summary>
    public void OnRender(CPostProcessRenderContext render_render_context, CPostProcessLayer.Quality quality)
    {
        var (camera, source, destination) = (render_render_context.current_camera, render_render_context.source, render_render_context.destination);
        Remember(camera);
        // Both lists are sorted, so the next selection, which follows post_processings, is already
        // in order and needs no sort of its own.
        if (CheckPPPriorityChanged() || need_sort_pp_list)
        {
            need_sort_pp_list = false;
            SortPostProcessings();
        }
        // After the sorting, because of several exclusive effects the first in order stays, and
        // before the counting, because it removes entries.
        ProcessMode();
        var count = post_processings_fact.Count;
        camera.DepthTexture = count > 0 && (m_post_mode & EMode.eOther) != 0 && !GetOnlybloom() && is_need_camera_depth && m_eDepthTextureMode != DepthTextureMode.None;
        if (count == 0)
        {
            Draw.Copy(source, destination);
            return;
        }
        // A single effect goes straight from source to destination and needs no spare texture.
        if (count == 1)
        {
            OnRender(post_processings_fact[0], render_render_context, QualityOf(post_processings_fact[0], quality));
            return;
        }
        CheckTempRTCreate(source.Width, source.Height, source.Format);
        // Source and spare take turns, which keeps reading and writing apart. Two effects go
        // source to spare, spare to destination; three go source to spare, spare to source, source
        // to destination, and then the source's own content is overwritten.
        var (from, to) = (source, m_rtTempDestination!);
        for (var i = 0; i < count; i++)
        {
            if (i == count - 1) to = destination;
            (render_render_context.source, render_render_context.destination) = (from, to);
            OnRender(post_processings_fact[i], render_render_context, QualityOf(post_processings_fact[i], quality));
            (from, to) = (to, ReferenceEquals(to, source) ? m_rtTempDestination! : source);
        }
        CheckTempRTRelease();
    }

    /// <summary>Draws one effect.</summary>
    public void OnRender(APostProcessing post_processing, CPostProcessRenderContext render_render_context, CPostProcessLayer.Quality quality)
    {
        // Has to come first, since the level methods use what it settles, such as bloom's choice
        // of HDR.
        post_processing.CheckParameter(render_render_context);
        switch (quality)
        {
            case CPostProcessLayer.Quality.High: post_processing.OnRenderLevelHigh(render_render_context); break;
            case CPostProcessLayer.Quality.Medium: post_processing.OnRenderLevelMedium(render_render_context); break;
            case CPostProcessLayer.Quality.Low: post_processing.OnRenderLevelLow(render_render_context); break;
        }
        // Runs and empties the list at once, because the next effect reads what this one has
        // drawn.
        post_processing.ImmediateExecuteCommandBuffer();
    }

    public void SortPostProcessings()
    {
        Sort(post_processings);
        Sort(post_processings_fact);
    }

    public bool CheckPPPriorityChanged()
    {
        // Stops at the first change. Further changed effects report with later images, which costs
        // another sort but leaves the order right, as each sort looks at all priorities.
        foreach (var effect in post_processings_fact)
            if (effect.CheckPriorityChanged()) return true;
        return false;
    }

    /// <summary>Drops what does not stand beside others of its class.</summary>
    public void ProcessMode()
    {
        var chosen = post_processings_fact;
        // Removals before the kept effect move it down, so i follows it: kept at 2 with one
        // removed before it, i becomes 1 and the loop goes on at 2.
        for (var i = 0; i < chosen.Count; i++)
            if (chosen[i].mode == APostProcessing.Mode.OnlyOne) i -= RemoveOthers(chosen[i], i, anyMode: true);
        // No step back is needed here: the first exclusive effect is met first, so those it
        // removes stand after it. Overlapping ones of the class stay.
        for (var i = 0; i < chosen.Count; i++)
            if (chosen[i].mode == APostProcessing.Mode.Exclusive) RemoveOthers(chosen[i], i, anyMode: false);
    }

    public void CheckTempRTCreate(int w, int h, TextureFormat format)
    {
        // A texture still held is kept whatever size is asked for, so each one must be released
        // before an image of another size.
        if (m_rtTempDestination == null) m_rtTempDestination = RenderTarget.Take(w, h, 0, format);
    }

    public void CheckTempRTRelease()
    {
        RenderTarget.Release(m_rtTempDestination);
        m_rtTempDestination = null;
    }

    /// <summary>Without effects the image needs no copy.</summary>
    internal bool IsIdle(CPostProcessLayer.Quality quality)
    {
        checkSpecificList(quality);
        return post_processings_fact.Count == 0;
    }

    /// <summary>An image without effects gives the depth back after it: whoever needs it asks again before the next one.</summary>
    internal void EndImage(Camera camera)
    {
        if (post_processings_fact.Count > 0) return;
        Remember(camera);
        camera.DepthTexture = false;
    }

    /// <summary>
    /// A quality listed for the class name wins in both directions: with the layer at None, an
    /// effect listed as Low is still drawn.
    /// </summary>
    private CPostProcessLayer.Quality QualityOf(APostProcessing effect, CPostProcessLayer.Quality quality) =>
        m_SpecificList.TryGetValue(effect.GetIdentify(), out var own) ? own : quality;

    /// <summary>The first camera gives its depth back when another one draws.</summary>
    private void Remember(Camera camera)
    {
        if (m_CameraOld == null) m_CameraOld = camera;
        else if (!ReferenceEquals(m_CameraOld, camera)) m_CameraOld.DepthTexture = false;
    }

    /// <summary>Of the same class as the kept one; how many of them stood before it.</summary>
    private int RemoveOthers(APostProcessing kept, int place, bool anyMode)
    {
        var before = 0;
        // Backwards, so that a removal shifts only places already visited and i can still be
        // compared with place.
        for (var i = post_processings_fact.Count - 1; i >= 0; i--)
        {
            var other = post_processings_fact[i];
            if (ReferenceEquals(other, kept) || other.GetIdentify() != kept.GetIdentify() || !anyMode && other.mode != kept.mode) continue;
            post_processings_fact.RemoveAt(i);
            if (i < place) before++;
        }
        return before;
    }

    /// <summary>Equal ones keep their order.</summary>
    private static void Sort(List<APostProcessing> effects)
    {
        for (var i = 1; i < effects.Count; i++)
        {
            var effect = effects[i];
            var place = i;
            // Strictly greater, so equal priorities never pass each other: 2, 1, 1 becomes 1, 1, 2
            // with both 1s in their old order, which List.Sort does not promise.
            for (; place > 0 && effects[place - 1].priority > effect.priority; place--) effects[place] = effects[place - 1];
            effects[place] = effect;
        }
    }
}
