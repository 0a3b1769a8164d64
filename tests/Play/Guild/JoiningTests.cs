/*
 * Plays a player without a guild through the page for finding and founding guilds: searching,
 * asking, being taken in and being refused. Each test starts with OpenList, which takes the sample
 * ruler out of the guild he leads, applies the test's own changes and opens the page from the main
 * screen. From there the tests tap and type as a player would, while Arrange changes the world
 * behind the open page and Look reads it for comparison. NameOf picks a guild from the world's
 * roll, and Find then looks for the row with that name on the page.
 */
using Hufu.Game.Core;
using Hufu.LocalServer.Guild;
using Hufu.Pages.Guild;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Play.Tests.Guild;

/// <summary>Tests how a player without a guild joins one or founds their own.</summary>
public sealed class JoiningTests : GuildJourney
{
    [Fact]
    public void He_searches_asks_a_guild_that_reviews_and_sees_its_page_as_soon_as_he_is_taken_in()
    {
        var page = OpenList();
        // Both sequences are compared element by element, so the game must list the guilds of the
        // ruler's force in the same order as the roll.
        Assert.Equal(Look(static ruler => ruler.Realm.Get<GuildRoll>().Of(ruler.Record.Force).Select(static guild => guild.Id).ToArray()), Player.LGData.LegionLists.Select(static guild => guild.LegionId));
        var full = Find(page, NameOf(static guild => guild.IsFull));
        Assert.Equal((false, true), (full.ApplyButton.Node.Active, full.MaxMember.Active));
        Keep("guild-list");

        Tap(page.FindButton);
        Read("LOC_UI_GUILDCREATEPANELUI_SEARCH_CONTENT_NOT_EMPTY");
        Write(page.InputData, "nobody");
        Read("LOC_UI_GUILDCREATEPANELUI_SEARCH_GUILD_NOT_EXIST");
        Assert.True(page.Nothing.Active);
        var name = NameOf(IsChoosy);
        // The name is typed without its last letter, so the search has to work with part of a
        // name. Find still demands the full name.
        Write(page.InputData, name[..^1]);
        var choosy = Find(page, name);
        Tap(choosy.ApplyButton);
        Assert.Equal((false, true), (choosy.ApplyButton.Node.Active, choosy.HavedApply.Active));

        // The leader agrees while the page is open, and nothing is tapped afterwards: the page has
        // to give way to the guild's details by itself.
        Arrange(static ruler =>
        {
            var guild = ruler.Realm.Get<GuildRoll>().Of(ruler.Record.Force).Single(IsChoosy);
            MemberAnswers.Decide(guild.Leader, new CSGuildApplyOperateReq { Type = GuildApplyListOpType.EnumGuildApplyListOpTypeAgreeAll });
        });
        game.Await(Details);
        Assert.Equal((false, name), (IsUp(Joining), Player.LGData.LegionGuildInfo.legionName));
        Assert.Equal("100", Assert.Single(TakeAward()).Number!.Text);
    }

    [Fact]
    public void An_open_guild_takes_him_in_at_once_and_the_gold_for_joining_comes_only_once()
    {
        Tap(Find(OpenList(), NameOf(static guild => guild.IsOpen)).ApplyButton);
        game.Await(Details);
        TakeAward();
        Back();
        game.AwaitGone(Hub);
        // The button is tapped directly because OpenDetails would take a waiting award and so hide
        // a second payment.
        TapGuildButton();
        game.Await(Details);
        Assert.False(IsUp(AwardPage), "The gold came twice.");
    }

    [Fact]
    public void A_founder_is_told_what_is_missing_and_then_led_into_his_guild()
    {
        // Rank and gold start one short of what founding needs. The test then removes the
        // obstacles one at a time, in the order in which the panel names them: name, level, title,
        // gold.
        var panel = OpenList(static ruler =>
        {
            ruler.Record.Rank = (uint)ruler.Realm.GuildRow().CreatePlayerRank - 1;
            ruler.Record.Gold = (uint)ruler.Realm.GuildRow().CreateCost - 1;
            ruler.Record.Bindgold = 0;
        }).CreatePanelUI;
        Arrange(static ruler => ruler.Record.Level = (uint)ruler.Realm.GuildRow().CreatePlayerLevel - 1);
        Tap(PlayedGame.Find<GuildCreatePanelUI>(Joining).CreateButton);
        Keep("guild-founding");
        Tap(panel.CreateLegionButton);
        Read("LOC_UI_FONT_SANS_CREATE_LEGION_NAME_TIP");
        Write(panel.GuildName, "Ninechars");
        // Nine letters were typed and the field keeps eight, the same limit that the random name
        // must respect below.
        Assert.Equal("Ninechar", panel.GuildName.Value);
        Tap(panel.CreateLegionButton);
        Read("LOC_UI_FONT_SANS_CREATE_LEGION_NO_ENOUGH_PLAYERLEVEL");

        // The player reaches the required level while the panel is open.
        Arrange(static ruler => ruler.Record.Level = 42);
        Assert.True(panel.ConditionPlayerLevelCheck.Node.Active);
        Tap(panel.CreateLegionButton);
        Read("LOC_UI_FONT_SANS_CREATE_LEGION_NO_ENOUGH_TITLE");
        Arrange(static ruler => ruler.Record.Rank = (uint)ruler.Realm.GuildRow().CreatePlayerRank);
        Tap(panel.CreateLegionButton);
        // Saying no keeps him on the panel, where the colour of the cost can be compared before
        // and after the gold arrives.
        Answer(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"), isYes: false);
        var lacking = panel.ConditionCostGoal.Color;
        Arrange(static ruler => ruler.Record.Gold = (uint)ruler.Realm.GuildRow().CreateCost);
        Assert.NotEqual(lacking, panel.ConditionCostGoal.Color);
        game.World.Interference.Refuse(MessageId.CSCreateGuildReq, ErrorCode.GuildNameExist);
        Tap(panel.CreateLegionButton);
        game.Tap("Ok");
        game.AwaitGone(Notice);
        // NoError replaces the refusal set for this message, so that the next request can succeed.
        game.World.Interference.Refuse(MessageId.CSCreateGuildReq, ErrorCode.NoError);
        Tap(panel.RandomButton);
        Assert.InRange(panel.GuildName.Value.Length, 1, 8);
        var name = panel.GuildName.Value;
        Tap(panel.CreateLegionButton);

        game.Await(Details);
        Keep("guild-founded");
        TakeAward();
        var page = PlayedGame.Find<GuildDetailInfo>(Details);
        Assert.Equal((true, true, true), (page.Shop.Entry.Closed.Active, page.BanVote.Active, page.Cities.Closed.Active));
        Tap(page.Shop.Entry.Open);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_GUILDDETAILINFO_FUNCTION_NOT_OPEN")) && !IsUp(Shops));
        // He had exactly the cost in gold, so founding leaves 0 and the award for joining brings
        // it to 100.
        Assert.Equal((name, 100, 1u), (Player.LGData.LegionGuildInfo.legionName, Gold, Player.LGData.MGuildMemberInfo.guildTitle));
    }

    private static bool IsChoosy(GuildRecord guild) => guild is { Level: 3, Members.Count: < 10 };

    /// <summary>
    /// Single throws unless exactly one guild of the ruler's force fits, so a change to the sample
    /// guilds can break the tests here.
    /// </summary>
    private string NameOf(Func<GuildRecord, bool> isMeant) => Look(ruler => ruler.Realm.Get<GuildRoll>().Of(ruler.Record.Force).Single(isMeant).Name);

    private static LegionTemplete Find(GuildCreatePanelUI page, string name) => Row<LegionTemplete>(page.LegionWrapContent, row => row.LegionName.Text == name);

    private GuildCreatePanelUI OpenList(Action<LocalServer.Account.Player>? scene = null)
    {
        Begin(ruler =>
        {
            LeaveGuild(ruler);
            scene?.Invoke(ruler);
        });
        TapGuildButton();
        return game.Await<GuildCreatePanelUI>(Joining);
    }
}
