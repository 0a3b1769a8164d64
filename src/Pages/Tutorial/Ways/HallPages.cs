using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks the city hall which of its pages is up.</summary>
internal static class HallPages
{
    /// <summary>Its name; empty for none, and when the hall is closed.</summary>
    public static string Current
    {
        get
        {
            var question = new Const.RefreshActivityButtonEvent("");
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_HALL_UI_GET_CURRENT_SUB_PANEL, question);
            return question.PageName;
        }
    }
}
