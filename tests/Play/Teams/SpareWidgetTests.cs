/*
 * Shows widgets that no page of the game opens, and checks them against the player's current
 * teams. One team is sent to a resource point first, because the list, the load and the holder of
 * the point all read its state. Part builds single widgets below the open page, and the row for a
 * legion gets an answer written by hand.
 */
using Hufu.Engine;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Pages.Teams;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>
/// Tests widgets that the game contains but never shows to players: the short list of teams, widgets for pages written in Lua, and the row for a
/// legion in the list of troops.
/// </summary>
public sealed class SpareWidgetTests : TeamJourney
{
    private const string Shortcut = PAGE_TEAM_SHORTCUT;

    [Fact]
    public void The_short_list_of_teams_and_the_widgets_without_a_page_show_the_current_teams()
    {
        var point = WorldData.Instance.Resources.Values.First(point => point.Info.Force == Player.ForceId).Info.Uid;
        Arrange(ruler => ruler.Get<Marches>().Send(1, RunTargetType.RunToForceResource, point));
        LetArrive(1);
        MenuManager.Instance.showPage(Shortcut);
        var page = game.Await<TeamShortcutUI>(Shortcut);
        Arrange(ruler => new Troop(ruler, 0).Seat([]));
        // Once team 0 is empty, the list closes the gap: four entries remain, and the first one is
        // team 2.
        game.Until(() => !page.Items[4].Node.Active);
        Assert.Equal("2", page.Items[0].TeamIndex.Text);
        var camera = Camera.Main!.Node.Position;
        // The second entry is a team at home, so the camera stays. The first one stands at the
        // point, and the camera moves.
        Tap(page.Items[1]);
        Assert.Equal(camera, Camera.Main.Node.Position);
        Tap(page.Items[0]);
        Assert.NotEqual(camera, Camera.Main.Node.Position);
        Tap(page.ListButton);
        game.Until(() => page.Items[3].Node.Position.Y > page.ListButton.Position.Y);
        Tap(page.ListButton);

        var load = Part<PlayerResourceChooseTeam>(page, "team-load", 100, 300);
        load.Init(1);
        // Each soldier carries 2.25, cut to a whole number: 101 soldiers carry 227.
        Assert.Equal(($"{(int)(Player.TeamSetting[1]!.GetCurrentSoldier() * 2.25)}", true), (load.Carry.Text, load.HintNode.Active));
        var card = Part<TeamHero>(page, "team-hero", -250, -100);
        card.InitHeroData(Player.TeamSetting[1]!.Leader);
        Assert.Equal((true, "Team_TwoTag"), (card.IsInTeam, card.TeamIndex.SpriteName));
        var holder = Part<ForceResourceNormalInfo>(page, "point-holder", 300, -100);
        holder.Init(point);
        // Both numbers agree because the player's soldiers are all that the point counts.
        Assert.Equal((Player.PlayerName, holder.TotalSoldiers.Text), (holder.UserName.Text, holder.UserSoldiers.Text));
        game.Until(() => card.HeroPaint.Texture != null);
        game.AwaitGone(PAGE_HINT);
        Keep("teams-spare");

        // The player's own id as creator turns on the flag for an own legion. Of the five marks,
        // those with a value other than 0 light up, and places without a value stay dark.
        var legion = new ForceResourceTroopClusterInfo { CreatedId = (uint)Player.PlayerId, CreaterName = "Mu", CurrentSoldiers = 900, Member = { 1, 0, 2 } };
        MenuManager.Instance.showPage(PAGE_FORCE_RESOURCE_TROOP_LIST, new ForceResourceTroopsAck
        {
            Uid = point,
            Troops = { new ForceResourceTroopInfo { IsCluster = true, Cluster = legion } },
        });
        var row = Rows<ForceResourceTroopListTroop>(game.Await<ForceResourceTroopListUI>(PAGE_FORCE_RESOURCE_TROOP_LIST).TeamWrapContent)[0];
        Assert.Equal([true, false, true, false, false], row.Legion.Members.Select(mark => mark.Active));
        Assert.True(row.Legion.MyLegionFlag.Active && !row.Team.Node.Active);
    }

    /// <summary>
    /// The name serves as the layout's name and as the first word of its only line, followed by the
    /// position.
    /// </summary>
    private static T Part<T>(MenuPanel page, string part, int x, int y)
        where T : Component => LayoutBuilder.Build(LayoutParser.Parse(part, $"{part} {x},{y}"), page.Node).Get<T>()!;
}
