using System.Globalization;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The hall of a city. It shows one of its pages at a time. Each page can open another one by sending an event.</summary>
public sealed class CityCityHallUI() : BuildingPage(CityBuildingType.CITYHALL, AudioBus.CITYHALL, Const.UIEvents.EVENT_CITY_HALL_BACK)
{
    /// <summary>
    /// Id of the dialog that replaces the usual greeting during the tutorial of the second season. Only used in the Korean edition.
    /// </summary>
    private const int NEW_GUIDE_DIALOG_ID = 160;
    private const int NewGuideSeason = 2;

    private readonly SubPages subPanels = new();

    public string? CurrentSubPanel => subPanels.Current;

    public override void back() => subPanels.Close(base.back);

    protected override void _init_()
    {
        base._init_();
        setAnimationTransition(TRANSITION_HIDE, "@" + SHOW_ANIM_NAME);
    }

    protected override void _submit_()
    {
        subPanels.Switch("");
        base._submit_();
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        on.Hear<Const.CityHallSwitchPanel>(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, wish => subPanels.Switch(wish.panelName, wish.obj, wish.cb));
        on.Hear<Const.RefreshActivityButtonEvent>(
            Const.UIEvents.EVENT_CITY_HALL_UI_GET_CURRENT_SUB_PANEL, question => question.PageName = CurrentSubPanel ?? question.PageName);
    }

    /// <summary>Whether the greeting is replaced by a dialog of the season's tutorial.</summary>
    private static bool IsSeasonLesson =>
        PlatformUtils.IsKorea() && Player.GetSeasonID() == NewGuideSeason && !TutorialSystem.Instance.IsCompleteNewGuide();

    protected override void Greet()
    {
        var key = $"dialogue_city_hall_entry{Player.PlayerId}{Player.CurrentCityId}";
        var today = Timer.Now.ToString("d", CultureInfo.CurrentCulture);
        var isFirst = Preferences.GetText(key) != today;
        Preferences.Set(key, today);
        if (isFirst)
            base.Greet();
        else
            Greeted();
    }

    protected override void Say(int dialog, Func<string, string>? fill = null)
    {
        if (IsSeasonLesson)
            base.Say(NEW_GUIDE_DIALOG_ID, ContentProccessor);
        else
            base.Say(dialog, fill);
    }

    /// <summary>Opens the first page of the hall, unless the tutorial or the goal guide opens a page instead.</summary>
    protected override void Greeted()
    {
        if (EntryClaim.IsTaken(PageName, Const.UIEvents.EVENT_BUILDING_CITY_HALL_ENTER_ARGS_SHOW_END))
            return;
        var isForQuests = Pages.AskAll(Const.UIEvents.EVENT_BUILDING_CITY_HALL_SHOW_END_ENTER_QUEST) && Player.CurrentCityId == Player.CampCityId;
        subPanels.Switch(isForQuests ? Const.Menu.PAGE_CITY_CITY_HALL_QUEST : Const.Menu.PAGE_CITY_CITY_HALL_ENTRY);
    }

    private static string ContentProccessor(string content) => content
        .Replace("$playername$", Player.PlayerName)
        .Replace("$forcename$", Util._T(ForceForceTable.Instance.findById(Player.ForceId)?.Name ?? ""));
}
