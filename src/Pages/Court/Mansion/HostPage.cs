using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>A page of the mansion about one hero, whose class it is opened with.</summary>
public abstract class HostPage : PopupPage
{
    public Host Host { get; private set; }

    protected override void _prepare_() => Host = Host.Of((int)InitialData!);
}
