using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player enters a banquet and drinks a toast with the guests.</summary>
public class EnterBanquetActionBanquet : GuideStep
{
    /// <summary>
    /// The page name with which this step waits for events from the banquet pages. The name belongs to a different page, but the banquet pages send
    /// these events under this name.
    /// </summary>
    protected const string Page = PAGE_CITY_OPERATION;

    /// <summary>True if the player has drunk the toast, false if they have ended the banquet instead.</summary>
    protected bool HasDrunk { get; private set; }

    protected override IEnumerator<Wait> Guide()
    {
        HasDrunk = false;
        if (TutorialSystem.Instance.GetData(PAGE_BANQUET_LIST, EVENT_ENTER_BANQUENT_BTN_DATA) == null)
            yield break;
        var ended = When(Page, EVENT_END_BANQUENT_BTN_EVENT);
        var isReady = When(Page, EVENT_SET_TOAST_BTN_EVENT);
        Hint("LOC_UI_TUTORIAL_BANQUET_GUIDE_1");
        yield return Press(PAGE_BANQUET_LIST, EVENT_ENTER_BANQUENT_BTN_DATA, When(Page, EVENT_ENTER_BANQUENT_BTN_EVENT));
        Controller.HintObject.ShowOrHide(false);
        if (ended.IsPast)
            yield break;
        IsPatient = true;
        yield return isReady;
        IsPatient = false;
        Hint("LOC_UI_TUTORIAL_BANQUET_GUIDE_2");
        yield return Wait.For(Toast());
        Controller.HintObject.ShowOrHide(false);
        HasDrunk = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_BANQUET_NEW_PALYER_GUIDE);
    }

    /// <summary>Highlights the button with which the player drinks a toast, and waits until they tap it.</summary>
    protected virtual IEnumerator<Wait> Toast()
    {
        yield return Press(PAGE_BANQUET_LIST, EVENT_END_BANQUENT_BTN_DATA, When(Page, EVENT_TOAST_WINE_BTN_EVENT), Light.Ring);
    }
}
