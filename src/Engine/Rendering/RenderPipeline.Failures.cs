/*
 * Catches exceptions at three levels, so that one bad part does not end the frame. A camera that
 * throws is reported the first time only, and DrawPicture still calls it while it is running. A
 * drawable that throws leaves the pipeline's list until it is added again. A mesh and material
 * pair that throws is skipped from then on, until Start clears the sets.
 */
namespace Engine.Rendering;

/// <summary>A part that fails is told once and left out: the picture has the rest.</summary>
public static partial class RenderPipeline
{
    private static readonly HashSet<int> FailedCameras = [];
    private static readonly HashSet<(int Mesh, int Material)> FailedDraws = [];

    private static void DrawSafely(Camera camera)
    {
        try
        {
            Draw(camera);
        }
        catch (Exception e)
        {
            if (FailedCameras.Add(camera.InstanceId)) Boundary.Report(camera, nameof(Draw), e);
        }
    }

    private static void AddDraws(IDrawable drawable, Camera? camera, DrawList list)
    {
        var count = list.Count;
        try
        {
            drawable.AddDraws(camera, list);
        }
        catch (Exception e)
        {
            // Takes back what the drawable had added before it threw, so that no half of it is
            // drawn.
            list.CutTo(count);
            LeaveOut(drawable, e);
        }
    }

    /// <summary>Until it is switched on again.</summary>
    private static void LeaveOut(IDrawable drawable, Exception e)
    {
        if (drawable is EngineObject part) Boundary.Report(part, "drawing", e);
        else GameConsole.Error($"{drawable.GetType().Name} cannot be drawn: {e}");
        Remove(drawable);
    }

    /// <summary>The boundary lies around the whole run, which costs nothing while all is well.</summary>
    private static void DrawItems(DrawList list, int from, int to, PassChoice choice, bool isShadow = false)
    {
        // After a failure i still points at the failed item, and the outer i++ steps past it. With
        // items 0 to 4 and a throw at 2, the inner loop resumes at 3.
        for (var i = from; i < to; i++)
        {
            try
            {
                for (; i < to; i++)
                {
                    if (isShadow && list[i].Options.NoShadow) continue;
                    if (FailedDraws.Count == 0 || !FailedDraws.Contains(NumbersOf(list[i]))) PassWriter.Draw(list[i], choice);
                }
            }
            catch (Exception e)
            {
                FailedDraws.Add(NumbersOf(list[i]));
                GameConsole.Error($"Mesh {list[i].Mesh.Name} with material {list[i].Material.Name} cannot be drawn: {e}");
            }
        }
    }

    private static (int, int) NumbersOf(in DrawItem item) => (item.Mesh.InstanceId, item.Material.InstanceId);
}
