namespace Engine.Rendering;

public static partial class RenderPipeline
{
    private const int DepthBits = 24;

    // Cameras draw into the surface, which has depth and samples. The picture is the newest image: the surface
    // itself, or what image effects have made of it.
    private static RenderTarget? surface, picture;
    private static bool pictureIsEmpty;

    // a camera without anything to show leaves its clearing to the next one
    private static bool depthIsOld;

    private static void BeginPicture()
    {
        (pictureIsEmpty, depthIsOld) = (true, false);
        if (picture == null || picture.Width == Screen.Width && picture.Height == Screen.Height) return;
        DropPicture();
    }

    private static void DropPicture()
    {
        if (!ReferenceEquals(picture, surface)) RenderTarget.Release(picture);
        RenderTarget.Release(surface);
        (picture, surface) = (null, null);
    }

    /// <summary>Where a camera on the picture draws; the image so far is in it unless the camera clears it.</summary>
    private static RenderTarget TakeSurface(TextureFormat format, int samples, bool keepsImage, out bool depthIsFresh)
    {
        depthIsFresh = false;
        var last = picture;
        if (surface == null || surface.Format != format || surface.Samples != samples)
        {
            var old = surface;
            surface = NewPicture(format, samples);
            depthIsFresh = true;
            if (keepsImage && last != null && !pictureIsEmpty) CopyPicture(last, surface);
            if (!ReferenceEquals(old, last)) RenderTarget.Release(old);
            RenderTarget.Release(last);
        }
        else if (last != null && !ReferenceEquals(last, surface))
        {
            if (keepsImage && !pictureIsEmpty) CopyPicture(last, surface);
            RenderTarget.Release(last);
        }
        return picture = surface;
    }

    /// <summary>Image effects ended in another texture. It becomes the surface with the old depth, if it can.</summary>
    private static void ReplacePicture(RenderTarget image)
    {
        if (surface!.Samples == 1)
        {
            surface.SwapDepth(image);
            RenderTarget.Release(surface);
            surface = image;
        }
        picture = image;
    }

    private static void CopyPicture(RenderTarget from, RenderTarget to) => Rendering.Draw.CopyNow(from, to, "Picture so far");

    private static RenderTarget NewPicture(TextureFormat format, int samples)
    {
        var target = RenderTarget.Take(Screen.Width, Screen.Height, DepthBits, format, samples);
        target.Name = "Picture";
        return target;
    }
}
