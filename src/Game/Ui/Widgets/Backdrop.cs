using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The background of a dialog: a blurred picture of what was on the screen when the dialog opened.</summary>
public sealed class Backdrop : Image
{
    /// <summary>Resolution of the picture, compared with the screen. A low one is enough, because the picture is blurred.</summary>
    private const float Scale = 0.25f;

    private static int shown;

    public static bool IsShown => shown > 0;

    /// <summary>Radius of the blur in interface units.</summary>
    public float Blur { get; set; } = 14;

    protected override void OnEnable()
    {
        // Take the picture of the screen now. The dialog's widgets are enabled after the backdrop, so the picture doesn't show them yet.
        Texture = TakePicture();
        base.OnEnable();
        shown++;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        shown--;
        Texture = null;
    }

    private RenderTarget TakePicture()
    {
        var veil = Panels.Veil;
        var dialogDepth = Node.GetInParents<Panel>()!.Depth;

        // Hide all panels in front of the dialog, such as a loading screen, while the screenshot for the background is taken. Otherwise they would
        // appear in it.
        Panels.Veil = [.. veil ?? [], (dialogDepth + 1, int.MaxValue)];
        var picture = Snapshot.TakeAnew(Scale, Blur);
        Panels.Veil = veil;
        return picture;
    }
}
