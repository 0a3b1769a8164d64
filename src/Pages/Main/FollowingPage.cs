using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>A page that follows the models as long as it is up; after a reconnection those are new ones.</summary>
public abstract class FollowingPage : MenuPanel
{
    protected override void _prepare_() => Follow();

    protected override void _restore(ActionResult ended)
    {
        Leave();
        Follow();
        base._restore(ended);
    }

    protected override void _submit_() => Leave();

    /// <summary>Subscribes to what the page shows, and shows it.</summary>
    protected abstract void Follow();

    /// <summary>Takes all subscriptions back.</summary>
    protected abstract void Leave();
}
