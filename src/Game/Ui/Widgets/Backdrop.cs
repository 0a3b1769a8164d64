using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The background of a dialog: a blurred picture of the screen as it was when the page appeared.</summary>
public sealed class Backdrop : Image
{
    /// <summary>A low resolution is enough, because the picture is blurred.</summary>
    private const float Scale = 0.25f;

    private static int shown;

    public static bool IsShown => shown > 0;

    /// <summary>Radius of the blur in interface units.</summary>
    public float Blur { get; set; } = 14;

    protected override void OnEnable()
    {
        // The background is enabled before the rest of its page, so the page itself isn't in the picture.
        Texture = TakeGround();
        base.OnEnable();
        shown++;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        shown--;
        Texture = null;
    }

    /// <summary>
    /// Takes the picture without anything that is above the page. Otherwise, clouds and loading screens that are about to disappear would stay in the
    /// picture as long as the page is open, and the guide would be visible twice.
    /// </summary>
    private RenderTarget TakeGround()
    {
        var veil = Panels.Veil;
        Panels.Veil = [.. veil ?? [], (Node.GetInParents<Panel>()!.Depth + 1, int.MaxValue)];
        var ground = Snapshot.TakeAnew(Scale, Blur);
        Panels.Veil = veil;
        return ground;
    }
}
