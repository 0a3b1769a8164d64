using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>The player joins a banquet and drinks to his guests.</summary>
public class EnterBanquetActionBanquet : GuideStep
{
    /// <summary>The pages of banquets tell the guide about themselves under this name.</summary>
    protected const string Page = "PageCityOperation";

    private const string List = "PageBanquetList";

    /// <summary>Whether the player drank, instead of ending the banquet.</summary>
    protected bool HasDrunk { get; private set; }

    protected override IEnumerator<Wait> Guide()
    {
        HasDrunk = false;
        if (TutorialSystem.Instance.GetData(List, "on_enter_banquet_btn_data") == null)
            yield break;
        var ended = When(Page, "on_end_banquet_btn_event");
        var isReady = When(Page, "on_set_toast_btn_event");
        Say("LOC_UI_TUTORIAL_BANQUET_GUIDE_1");
        yield return Press(List, "on_enter_banquet_btn_data", When(Page, "on_enter_banquet_btn_event"));
        if (ended.IsPast)
            yield break;
        IsPatient = true;
        yield return isReady;
        IsPatient = false;
        Say("LOC_UI_TUTORIAL_BANQUET_GUIDE_2");
        yield return Wait.For(Toast());
        Controller.HintObject.ShowOrHide(false);
        HasDrunk = true;
        MenuManager.Instance.sendEvent("on_close_banquet_new_player_guide");
    }

    /// <summary>The page of the list also keeps the button of the toast.</summary>
    protected virtual IEnumerator<Wait> Toast()
    {
        yield return Press(List, "on_end_banquet_btn_data", When(Page, "on_toast_wine_btn_event"), Light.Ring);
    }

    private void Say(string key)
    {
        Controller.HintObject.ShowOrHide(true);
        Controller.HintObject.SetHint(Util._T(key));
    }
}
