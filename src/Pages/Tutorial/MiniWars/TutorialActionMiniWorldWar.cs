using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Helps the player to create a team for the first mini war, and starts the war. Skipped if the player has already won this war.</summary>
public sealed class TutorialActionMiniWorldWar : GuideStep
{
    private const int LevelId = 1;
    private const float RowsSettle = 0.6f;

    /// <summary>Chapter of the first mini war. It is read from the table, because the chapter numbers don't always start at 1.</summary>
    private static int Chapter => RaidPeripheryLevelTable.Instance.find(static row => row.ID == LevelId)?.ChapterId ?? 0;

    protected override IEnumerator<Wait> Guide()
    {
        LittleWarInfoAck? progress = null;
        MenuManager.Instance.Ask(MessageId.CSLittleWarInfoReq, null, (LittleWarInfoAck reply) => progress = reply);
        yield return Wait.Until(() => progress != null);
        if (progress!.Points.LastOrDefault(static point => point.Pid == LevelId)?.Starnum > 0)
        {
            yield return Report();
            yield break;
        }

        if (!IsUp(PAGE_MINI_WORLD_WAR_TEAM))
            MenuManager.Instance.showPage(PAGE_MINI_WORLD_WAR_TEAM, new Const.MiniWorldWarBattleData(Chapter, LevelId, 0, 0, null, null));
        var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
        yield return Press(PAGE_MINI_WORLD_WAR_TEAM, DATA_MINI_WORLD_WAR_TEAM_UI_TEAM_BTN, EVENT_CLICK_MINI_WORLD_WAR_TEAM_UI_TEAM_BTN);
        yield return listed;
        if (Util.IsTeamPositionEmpty(0))
            yield return Wait.For(FillTeam());
        yield return PressFirstTeam(When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_TEAM_BUTTON));
        yield return Press(PAGE_PLAYER_RESOURCE_CHOOSE, DATA_PLAYER_RESOURCE_CHOOSE_CHOOSE_BUTTON, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON);

        // PressIntoBattle stores the id of the current lesson in TutorialIdOfBattle. This makes the next field battle a part of the tutorial. A mini
        // war isn't a field battle, so the id would stay and affect a later battle. Therefore, set the id back to 0 when the mini war starts.
        yield return PressIntoBattle(
            PAGE_MINI_WORLD_WAR_TEAM, DATA_MINI_WORLD_WAR_TEAM_UI_BATTLE_BTN, EVENT_CLICK_MINI_WORLD_WAR_TEAM_UI_BATTLE_BTN, static () => Player.TutorialIdOfBattle = 0);
    }

    /// <summary>Fills the first team with one hero.</summary>
    private IEnumerator<Wait> FillTeam()
    {
        yield return PressFirstTeam(When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_HERO_SORT));
        yield return Press(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_FIRST_CARD_BUTTON, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON);
        var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
        yield return Press(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_CLOSE_BUTTON, EVENT_TROOP_SETTING_CLICK_CLOSE_BUTTON);
        yield return Wait.Until(static () => !IsUp(PAGE_TROOP_SETTING_UI) && !Util.IsTeamPositionEmpty(0));

        // Wait until the list of teams has stopped moving. Otherwise the tutorial would highlight the wrong place.
        yield return listed;
        yield return Wait.Seconds(RowsSettle);
    }
}
