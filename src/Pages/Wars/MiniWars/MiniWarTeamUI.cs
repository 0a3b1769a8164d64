/*
 * Collects the positions of the teams that will fight and starts the war with them. The team
 * button opens a selection page, whose choice comes back as an event and is added to the chosen
 * set. ShowTeams redraws the rows after each change to the set or to the teams themselves. Fight
 * sends the teams first, then the request to start, and enters the siege with the id from the
 * answer.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;
using Hufu.Tables;
using Matchingproto;

namespace Hufu.Pages.Wars;

/// <summary>Lets the player choose the teams for a mini war, and starts the war.</summary>
public sealed class MiniWarTeamUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public Label LevelName;
    public MiniWarTeamRow[] Rows;
    public Node Nobody;
    public Button TeamButton;
    public Button BattleButton;

    /// <summary>
    /// Team positions, from 0. The set ignores a team that is chosen twice, and its order decides
    /// which row shows which team.
    /// </summary>
    private readonly SortedSet<int> chosen = [];

    private Const.MiniWorldWarBattleData Data => (Const.MiniWorldWarBattleData)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        TeamButton.Click.Set(() =>
        {
            this.TellGuide(Guide.EVENT_CLICK_MINI_WORLD_WAR_TEAM_UI_TEAM_BTN);
            MenuHelper.ShowPlayerResourceChoosePage(PageName, 0, chosen);
        });
        BattleButton.Click.Set(Fight);
    }

    protected override void _prepare_()
    {
        // Each preparation of the page starts with no teams chosen.
        chosen.Clear();
        LevelName.Text = Util._T(RaidPeripheryLevelTable.Instance.findByIdACid(Data.LevelId, Data.ChapterId)?.Name ?? "");
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamInfoChanged, ShowTeams);
        on.Hear<Const.PlayerDispatchTeamIndex>(Const.UIEvents.EVENT_PLAYER_DISPATCH_TEAM, sent =>
        {
            // Adds to the earlier choice and doesn't replace it; teams leave the set through the
            // remove button or when they become empty.
            chosen.UnionWith(sent.TeamIndex);
            ShowTeams();
        });
        ShowTeams();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_MINI_WORLD_WAR_TEAM_UI_TEAM_BTN, TeamButton);
        this.ShowGuide(Guide.DATA_MINI_WORLD_WAR_TEAM_UI_BATTLE_BTN, BattleButton);
        this.TellGuide(Guide.EVENT_MINI_WORLD_WAR_TEAM_UI_SHOW_END);
        this.TellGuide(Guide.EVENT_MINI_WORLD_WAR_TEAM_UI_GET_TEAM_BTN);
    }

    private void ShowTeams()
    {
        // Must come before the rows are filled, since a team may have lost its heroes after it was
        // chosen and MiniWarTeamRow needs an existing team.
        chosen.RemoveWhere(Util.IsTeamPositionEmpty);
        foreach (var (place, row) in Rows.Index())
        {
            row.Node.Active = place < chosen.Count;
            if (place >= chosen.Count)
                continue;
            // The handler below keeps this position and not the row's place, because places shift
            // when a team is removed. With teams 0, 2 and 3, removing 2 moves team 3 from the
            // third row to the second.
            var team = chosen.ElementAt(place);
            row.Show(team);
            row.RemoveButton.Click.Set(() =>
            {
                chosen.Remove(team);
                ShowTeams();
            });
        }

        Nobody.Active = chosen.Count == 0;
        BattleButton.LooksDisabled = chosen.Count == 0;
    }

    private void Fight()
    {
        if (Tip.Refuses(chosen.Count > 0 ? null : "LOC_MINI_WAR_NO_TEAM"))
            return;
        this.TellGuide(Guide.EVENT_CLICK_MINI_WORLD_WAR_TEAM_UI_BATTLE_BTN);
        // Goes through all positions, not just the chosen ones: the others are sent as a new
        // LocalTeamInfo in place of the player's team. If 0 and 2 are chosen, position 1 is sent
        // that way.
        for (var place = 0; place < PlayerData.TeamNumber; place++)
        {
            var team = chosen.Contains(place) ? Player.TeamSetting[place]! : new Game.State.LocalTeamInfo();
            // An empty slot is sent as 0 and not skipped, so the other heroes keep their slots.
            NetHelper.reqSetMiniWorldWarTeam(place, (int)team.TeamSoldierType, team.Team.Select(static hero => hero?.UID ?? 0));
        }

        var level = new NetMsg.LittleWarFight { Cid = (uint)Data.ChapterId, Pid = (uint)Data.LevelId };
        this.Ask(MessageId.CSLittleWarFight, level, static (SCCreateMiniWar war) => SiegeEntry.Enter(war.MiniWarID, Game.World.WorldWarSceneType.MINI_WORLD_WAR));
    }
}
