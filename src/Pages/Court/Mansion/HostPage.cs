using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Base class of the pages about a hero whom the player visits in a mansion.</summary>
public abstract class HostPage : PopupPage
{
    public Host Host { get; private set; }

    protected override void _prepare_()
    {
        var heroClass = (int)InitialData!;
        Host = Host.Of(heroClass);
    }
}
