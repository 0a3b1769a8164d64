using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Tutorial;

/// <summary>Base of the steps that lead to a quest's battle against bandits. If the bandits are already beaten, these steps do nothing.</summary>
public abstract class QuestBattleStep : GuideStep
{
    protected const string InfoPage = PAGE_BATTLE_INFO;
    protected const string TeamPage = PAGE_PVP_FORMATION_SETTING;
    protected const string StartButton = DATA_PVP_FORMATION_SETTING_START_BUTTON;
    protected const string Started = EVENT_PVP_FORMATION_SETTING_CLICK_START_BUTTON;
    protected const string TalkPage = PAGE_DIALOG;

    protected static LocalQuestData? Bandits =>
        Player.Quest.FirstOrDefault(static quest => quest is { QuestType: QuestType.BattleCateran, IsInProgress: true });

    /// <summary>
    /// Whether the player has reached the bandits. True while the bandits are talking, and while a page for preparing the battle is open.
    /// </summary>
    protected static bool HasMetBandits =>
        IsUp(InfoPage)
        || IsUp(TeamPage)
        || (Player.CurrentCityId < 1 && MenuManager.Instance.IsTaken(TalkPage));

    protected Wait RideToBandits() => Wait.For(RidingToBandits());

    /// <summary>
    /// Guides the player from the bandits' page to the page of their own team. If the bandits are still talking, first waits for the end of the talk.
    /// </summary>
    protected Wait Muster() => Wait.For(Mustering());

    private IEnumerator<Wait> RidingToBandits()
    {
        var left = When(PAGE_MAIN, EVENT_QUEST_SHORT_CUT_QUEST_CLICK_EXCUTE_BUTTON);

        // Don't wait for a tap on the quest if the player has already reached the bandits. This can happen after a restart of the game.
        var met = When(WorldEventType.WORLD_EVENT_REACH_MONSTER, _ => left.Skip());
        MenuHelper.OpenMenu(MenuHelper.QuestDrawer);
        yield return Press(PAGE_MAIN, DATA_MAIN_COUNTRY_TASK_BUTTON, left);
        Hush();
        IsPatient = true;
        yield return met;
        IsPatient = false;
    }

    private IEnumerator<Wait> Mustering()
    {
        if (IsUp(TeamPage))
            yield break;
        while (!IsThere(InfoPage, DATA_BATTLE_INFO_UI_START_BUTTON))
        {
            Free(IsPatient = IsUp(TalkPage));
            yield return Wait.Frame;
        }

        IsPatient = false;
        Free(false);
        yield return Press(InfoPage, DATA_BATTLE_INFO_UI_START_BUTTON, EVENT_BATTLE_INFO_CLICK_START_BUTTON);
    }
}
