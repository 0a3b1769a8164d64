using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The screen as it was when its page appeared, blurred: the quiet ground behind a dialog.</summary>
public sealed class Backdrop : Image
{
    /// <summary>A blurred picture needs few pixels.</summary>
    private const float Scale = 0.25f;

    private static int shown;

    public static bool IsShown => shown > 0;

    /// <summary>Reach of the blur in interface units.</summary>
    public float Blur { get; set; } = 14;

    protected override void OnEnable()
    {
        // The ground wakes first of its page, so the rest is not on the picture.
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
    /// What lies above the page is left out: clouds and loading pictures that are about to go would stay on the ground for as long as the page is
    /// there, and the guide would speak twice.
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
