using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>A page to open again in the world.</summary>
/// <param name="ExcuteCallback">Opens it in a way of its own.</param>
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
