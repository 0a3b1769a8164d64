using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Tutorial;

/// <summary>A step on the way into the battle of a quest. Without bandits left to beat there is nothing to do.</summary>
public abstract class QuestBattleStep : GuideStep
{
    protected const string InfoPage = "PageBattleInfo";
    protected const string TeamPage = "PagePvpFormationSetting";
    protected const string StartButton = "PcpFormationSettingStartButton";
    protected const string Started = "on_pvp_formation_setting_click_start_button";
    protected const string TalkPage = "PageDialog";

    protected static LocalQuestData? Bandits =>
        Player.Quest.FirstOrDefault(static quest => quest is { QuestType: QuestType.BattleCateran, IsInProgress: true });

    protected Wait RideToBandits() => Wait.For(RidingToBandits());

    /// <summary>From the bandits' page to the one of his own team. He may listen to their talk before.</summary>
    protected Wait Muster() => Wait.For(Mustering());

    private IEnumerator<Wait> RidingToBandits()
    {
        var met = When(WorldEventType.WORLD_EVENT_REACH_MONSTER);
        yield return Follow(Const.Menu.PAGE_MAIN, Const.TutorialGuide.DATA_MAIN_COUNTRY_TASK_BUTTON, Const.TutorialGuide.EVENT_QUEST_SHORT_CUT_QUEST_CLICK_EXCUTE_BUTTON);
        Hush();
        IsPatient = true;
        yield return Wait.For(Ride.Until(met));
        IsPatient = false;
    }

    private IEnumerator<Wait> Mustering()
    {
        while (!IsThere(InfoPage, "BattleInfoUIStartButton"))
        {
            Free(IsPatient = IsUp(TalkPage));
            yield return Wait.Frame;
        }

        IsPatient = false;
        Free(false);
        yield return Press(InfoPage, "BattleInfoUIStartButton", "on_battle_info_click_start_button");
    }
}
