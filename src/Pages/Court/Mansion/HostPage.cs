using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Base class for the mansion's pages about a single hero. Opened with the hero's class.</summary>
public abstract class HostPage : PopupPage
{
    public Host Host { get; private set; }

    protected override void _prepare_() => Host = Host.Of((int)InitialData!);
}
