using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.City;

/// <summary>The pages that belong to the inside of a city: those that must exist from the start are made with it, and none stays up after it.</summary>
public sealed class CityPages : GoSingleton<CityPages>
{
    private int coming;

    /// <summary>They answer questions from their creation, or are needed at once.</summary>
    public string[] Ready { get; set; } = [];

    /// <summary>How the names of the pages begin that can only be up inside a city.</summary>
    public string[] Inside { get; set; } = [];

    public bool IsReady => coming == 0;

    /// <summary>Closes whatever the player has left open, the uppermost first.</summary>
    public void CloseAll()
    {
        var pages = MenuManager.Instance;
        foreach (var page in pages.ShowPanels.Where(page => Inside.Any(page.PageName.StartsWith)).Reverse().ToList())
            pages.hidePage(page.PageName, null, isTransition: false);
    }

    protected override void _init()
    {
        coming = Ready.Length;
        foreach (var page in Ready)
            MenuManager.Instance.preloadPage(page, _ => coming--);
    }
}
