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
    /// Clouds on their way are left out: they would hang half open for as long as the page is there. So is what lies above the page, like the
    /// guide, who would speak twice.
    /// </summary>
    private RenderTarget TakeGround()
    {
        var depth = Node.GetInParents<MenuPanel>()?.Depth ?? int.MaxValue;
        var aside = (MenuManager.Existing?.ShowPanels ?? []).Where(page => page.Depth > depth).Select(static page => page.Node.Get<Panel>()).ToList();
        if (UILoadingCloud.Instance is { IsMoving: true } clouds)
            aside.Add(clouds.Node.Get<Panel>());
        var seen = aside.OfType<Panel>().Select(static panel => (Panel: panel, panel.Alpha)).ToList();
        seen.ForEach(static one => one.Panel.Alpha = 0);
        var ground = Snapshot.TakeAnew(Scale, Blur);
        seen.ForEach(static one => one.Panel.Alpha = one.Alpha);
        return ground;
    }
}
