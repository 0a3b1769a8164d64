using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Base class for the mansion's pages about a single hero. The page's argument is the id of the hero's class.</summary>
public abstract class HostPage : PopupPage
{
    public Host Host { get; private set; }

    protected override void _prepare_() => Host = Host.Of((int)InitialData!);
}
