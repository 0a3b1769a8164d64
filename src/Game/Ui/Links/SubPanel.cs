namespace Hufu.Game.Ui;

/// <summary>
/// A part that is shown and hidden within its page, such as a tab, a side panel or a row. It is only subscribed while it is active.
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
