namespace Hufu.Game.Ui;

/// <summary>
/// A part that can be shown and hidden while its page is open, such as a tab or a side panel. It receives no events while it is hidden.
/// </summary>
public abstract class SubPanel : PagePart
{
    internal override bool WantsToFollow => IsRunning;

    protected override void OnEnable()
    {
        if (Node.GetInParents<MenuPanel>() is not { IsShowed: false })
            StartFollowing();
    }

    protected override void OnDisable() => StopFollowing();
}
