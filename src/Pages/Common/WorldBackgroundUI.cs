using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Lies behind full-screen pages and shows a still picture of the world, so that the world needn't be drawn.</summary>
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
        if (frozen is { IsDestroyed: false } camera)
            camera.Enabled = true;
        frozen = null;
    }
}
