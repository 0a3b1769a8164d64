namespace Hufu.Game.Ui;

/// <summary>A piece that comes and goes within its page, such as a tab, a side panel or a row. It follows only while it is active.</summary>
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
