/*
 * On opening, renders the main camera once into a texture, shows it and turns the camera off; on
 * closing, drops the picture and turns the same camera back on.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Shows a still picture of the world behind full-screen pages. The world itself isn't drawn meanwhile.</summary>
public sealed class WorldBackgroundUI : MenuPanel
{
    public Image Background;

    private Camera? frozen;

    protected override void _prepare_()
    {
        frozen = Camera.Main;
        Background.Node.Active = frozen != null;
        if (frozen is not { } camera)
            return;
        // Half the width and height means a quarter of the pixels: 1920 by 1080 becomes 960 by
        // 540.
        var picture = new RenderTarget((int)Screen.Picture.Width / 2, (int)Screen.Picture.Height / 2);
        camera.Target = picture;
        camera.Render();
        camera.Target = null;
        camera.Enabled = false;
        Background.Texture = picture;
    }

    protected override void _submit_()
    {
        Background.Texture = null;
        // The camera may have been destroyed while the page was open.
        if (frozen is { IsDestroyed: false } camera)
            camera.Enabled = true;
        frozen = null;
    }
}
