using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>
/// Base class for the mansion's pages about a single hero. Such a page is opened with the id of a hero class. A hero class is one person, for whom
/// there can be several cards.
/// </summary>
public abstract class HostPage : PopupPage
{
    public Host Host { get; private set; }

    protected override void _prepare_() => Host = Host.Of((int)InitialData!);
}
