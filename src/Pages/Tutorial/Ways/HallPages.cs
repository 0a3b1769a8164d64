using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Finds out which page of the city hall is open.</summary>
internal static class HallPages
{
    /// <summary>Name of the open page; empty if no page is open or the player isn't in the city hall.</summary>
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
