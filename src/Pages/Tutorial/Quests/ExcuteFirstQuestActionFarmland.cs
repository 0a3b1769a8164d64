/*
 * Puts the circle hint on the farmland's sign while the dialog is shown, and keeps the dialog away
 * from it.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the city's fields. The sign above them is highlighted.</summary>
public sealed class ExcuteFirstQuestActionFarmland : TutorialActionDialog
{
    public override void Show()
    {
        var sign = TutorialSystem.Instance.GetData(PAGE_CITY, DATA_CITY_BUILDING_FARMLAND_BUTTON)?.GetInChildren<Widget>();
        Controller.CircleHint.Target = sign;
        base.Show();
        Controller.DialogObject.StayClearOf(sign);
    }

    public override void Hide()
    {
        // The controller owns the hint and the dialog, so settings left here would outlast this
        // step.
        Controller.CircleHint.Target = null;
        Controller.DialogObject.StayClearOf(null);
        base.Hide();
    }
}
