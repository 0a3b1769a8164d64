using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.City;

/// <summary>
/// Manages the pages used inside a city: preloads the ones that must exist from the start, and closes all of them when the player leaves.
/// </summary>
public sealed class CityPages : GoSingleton<CityPages>
{
    private int coming;

    /// <summary>Names of the pages that are preloaded, so that they already exist when the player enters the city.</summary>
    public string[] Ready { get; set; } = [];

    /// <summary>The pages to close when the player leaves the city. Each entry stands for all pages whose names start with it.</summary>
    public string[] Inside { get; set; } = [];

    public bool IsReady => coming == 0;

    /// <summary>Closes all pages that are still open, the topmost first.</summary>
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
