using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>A page that is opened again when the player returns to the world.</summary>
/// <param name="ExcuteCallback">Called to open the page. If null, the page manager opens it.</param>
public sealed record LastWorldUIInfo(string PageName, object? InitialData = null, Action? ExcuteCallback = null, ActionResult? ResultCallback = null)
{
    public void Open()
    {
        if (ExcuteCallback != null)
            ExcuteCallback();
        else
            MenuManager.Instance.showPage(PageName, InitialData, ResultCallback);
    }
}
