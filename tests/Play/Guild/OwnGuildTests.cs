/*
 * Plays the leader's day in the guild: salary, notice, city yields, gifts, levels and
 * technologies, and the ways in which the guild's page closes or survives a lost link. Each test
 * calls Begin, optionally with changes to the ruler, and OpenDetails for the first tab, then goes
 * on from there. Two clocks matter: World.Pass moves the world's time, while PlayedGame.Step lets
 * the game itself run on. CloseGifts and RaiseLevel wait until their page has gone, since the next
 * tap is meant for the page beneath.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.Pages.Guild;
using Hufu.Pages.GuildWars;
using Hufu.Pages.Main;
using Hufu.Pages.Shop;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guild;

/// <summary>Tests what a guild's leader can do on the guild's pages.</summary>
public sealed class OwnGuildTests : GuildJourney
{
    /// <summary>
    /// Id of the item that arrives while the page for gifts is open. Its arrival must not disturb
    /// that page.
    /// </summary>
    private const uint Purse = 5010;

    [Fact]
    public void The_guild_s_first_tab_shows_its_data_counts_down_pays_the_salary_and_takes_a_notice()
    {
        Begin();
        var page = OpenDetails();
        Keep("guild-details");
        Assert.True(PlayedGame.Find<MainMenu>(PAGE_MAIN).Features.BottomButtons[4].Tip.Active, "Nothing tells of the salary.");
        Assert.Equal((Look(static ruler => Membership.GuildOf(ruler).Name), Wording.Level(3)), (page.LegionName.Text, page.LegionLevel.Text));
        // No exact time is expected here. It is enough that the text differs once the game has run
        // on.
        var time = page.Shop.Entry.Status.Text;
        PlayedGame.Step(60);
        Assert.NotEqual(time, page.Shop.Entry.Status.Text);

        Tap(page.SalaryBox.Entry.Open);
        var salary = game.Await<GuildSalary>(PAGE_GUILD_SALAY);
        Keep("guild-salary");
        Assert.Equal(["300", "27"], [salary.FoodArr[0].Text, salary.GoldArr[3].Text]);
        Tap(salary.GetBtn);
        TakeAward();
        game.AwaitGone(PAGE_GUILD_SALAY);
        Assert.Contains(Util.Fill("LOC_UI_GUILDDETAILINFO_CAN_GET_LATER", "").Trim(), page.SalaryBox.Entry.Status.Text);
        // The button stays disabled after the payment, so the salary can't be taken a second time.
        Assert.True(page.SalaryBox.Entry.Open.Disabled);

        Tap(page.EditBtn);
        Keep("guild-editor");
        Write(page.EditPanel.InputComponent, "Meet at the river");
        Tap(page.EditPanel.EditOkBtn);
        Read("LOC_UI_GUILD_DETAIL_REFRESH_SUCCESS");
        Assert.Equal("Meet at the river", page.PosterText.Text);
        Tap(page.NewsButton);
        game.Await(PAGE_GUILD_NEWS);
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UTIL_UPDATE_NOTICE", Util.GetTitle(1), Player.PlayerName)));
        Keep("guild-news");
        Back();
        game.AwaitGone(PAGE_GUILD_NEWS);

        OpenTab<GuildResource>(LegionType.Legion_Inventory, PAGE_GUILD_INVENTORY);
        Keep("guild-treasury");
        Back();
        game.AwaitGone(Hub);
    }

    [Fact]
    public void An_open_first_tab_doesn_t_ask_again_because_an_answer_came_later()
    {
        Begin();
        OpenDetails();
        var questions = 0;
        // The hook counts one kind of request and returns null, so it gives no answer of its own.
        game.World.Interference.Impostor = request =>
        {
            questions += request == MessageId.CSQuerySelfGuildInfoReq ? 1 : 0;
            return null;
        };
        // Twenty rounds pass one second each in the world and let the game run after each. A page
        // that asked again in every round would reach 20 questions, far above the limit of 2.
        for (var second = 0; second < 20; second++)
        {
            game.World.Pass(TimeSpan.FromSeconds(1));
            PlayedGame.Step(6);
        }

        Assert.InRange(questions, 0, 2);
    }

    [Fact]
    public void The_yield_of_a_held_city_waits_until_he_takes_it()
    {
        Begin();
        var page = OpenDetails();
        // One city has something to collect, which shows as a red point and the number 1.
        Assert.Equal((true, "1"), (page.Cities.RedPoint.Active, page.Cities.Count!.Text));
        Tap(page.Cities.Open);
        var list = game.Await<GuildCityListUI>(PAGE_GUILD_CITY_LIST);
        // Not every row need have a box, so the row is chosen by its active box button.
        Tap(Row<GuildWorldWarPrepare>(list.WorldWarPrepareWrapContent, static row => row.BoxButton.Node.Active).BoxButton);
        TakeAward();
        Back();
        game.AwaitGone(PAGE_GUILD_CITY_LIST);
        Assert.False(page.Cities.RedPoint.Active, "It still calls him.");
    }

    [Fact]
    public void The_guild_s_page_closes_when_its_shop_or_its_wars_open()
    {
        Begin();
        Tap(OpenDetails().Shop.Entry.Open);
        Assert.Equal(Const.Shops.SHOP_GUILD, game.Await<PropShopUI>(GoodsPage).Shop.Id);
        game.AwaitGone(Hub);
        // The shop has replaced the guild's page, so the test goes back and opens the details
        // afresh from the main screen.
        Back();
        Tap(OpenDetails().WorldWarInfo);
        game.Await(PAGE_WORLD_WAR_LIST);
        game.AwaitGone(Hub);
    }

    [Fact]
    public void A_broken_link_leaves_the_guild_as_it_was()
    {
        Begin();
        var page = OpenDetails();
        var name = page.LegionName.Text;
        game.LoseLinkInWorld();
        // Both outcomes are accepted: the page may survive the lost link or be gone. If it is
        // gone, the old reference is useless and must be replaced.
        if (!IsUp(Details))
            page = OpenDetails();
        Assert.Equal((name, name), (page.LegionName.Text, Player.LGData.LegionGuildInfo.legionName));
        Tap(page.EditBtn);
        // That the editor opens shows that he still has the leader's right to write the notice.
        Assert.True(page.EditPanel.Node.Active);
    }

    [Fact]
    public void A_salary_that_falls_due_before_his_eyes_can_be_counted_and_taken()
    {
        // The salary is taken before play starts, so the next one falls due with the next day.
        Begin(static ruler => ruler.Get<Membership>().TakeSalary());
        // Moves to 20 seconds before the next day. With 3,600 seconds left, for example, 3,580
        // pass. The last 20 then run out while the page is open.
        Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Calendar.NextDay(ruler.Realm.Now)) - 20)));
        var page = OpenDetails();
        Assert.True(page.SalaryBox.Entry.Open.Disabled);
        // The page isn't reopened: the button has to become usable on its own when the time is up.
        game.Until(() => !page.SalaryBox.Entry.Open.Disabled);
        game.Settle();
        Tap(page.SalaryBox.Entry.Open);
        var salary = game.Await<GuildSalary>(PAGE_GUILD_SALAY);
        // The food is 100 here, against 300 in the test of the first tab, where no salary was
        // taken beforehand.
        Assert.Equal("100", salary.FoodArr[0].Text);
        Tap(salary.GetBtn);
        TakeAward();
        game.AwaitGone(PAGE_GUILD_SALAY);
        Assert.True(page.SalaryBox.Entry.Open.Disabled);
    }

    /// <summary>
    /// Tries to raise the guild's level three times. The first two attempts fail for different
    /// reasons, and the gifts made in between remove one reason after the other.
    /// </summary>
    [Fact]
    public void Gifts_bring_merit_and_the_next_level()
    {
        Begin(static ruler =>
        {
            ruler.Record.Coin = 55_000;
            ruler.Record.Stamina = 25_000;
        });
        var details = OpenDetails();
        RaiseLevel(details, "LOC_GUILD_LEVELUP_ACTIVE_NOTENOUGH");
        Tap(details.Donations.Open);
        var page = game.Await<GuildDonate>(PAGE_GUILD_DONATE);
        Keep("guild-gifts");
        var merit = int.Parse(page.MyDonate.Text);
        Tap(page.Gifts[0].DonBtn);
        // One gift of the first kind adds 20 merit, so 100 would become 120.
        Assert.Equal($"{merit + 20}", page.MyDonate.Text);
        Assert.False(page.NoHaveDonate.Active);
        CloseGifts(page);
        RaiseLevel(details, "LOC_GUILD_LEVELUP_SOURCELACK");

        // The page object from the first opening is used again, so this relies on the game keeping
        // it when the page closes.
        Tap(details.Donations.Open);
        for (var i = 0; i < 5; i++)
            Tap(page.Gifts[1].DonBtn);
        // Of the 55,000 coins he started with, 5,000 are left. The bad colour tells that this
        // doesn't pay for another gift of this kind.
        Assert.Equal((Verdict.BadColor, 5_000), (page.Gifts[1].OnceNumber.Color, Player.NormalMoney));
        for (var i = 0; i < 5; i++)
            Tap(page.Gifts[2].DonBtn);
        // The third kind runs into a limit: after five gifts its button is disabled.
        Assert.True(page.Gifts[2].DonBtn.Disabled);
        // With too little money, the tap opens an offer to use items from the bag instead of
        // making the gift.
        Tap(page.Gifts[1].DonBtn);
        game.Await(PAGE_COMMON_GRTUSEBAGITENBOX);
        Back();
        // Merit is read again because the ten gifts since the first reading have changed it.
        merit = int.Parse(page.MyDonate.Text);
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 1, Purse);
        game.Settle();
        // The new item must neither free the used-up button nor reset the merit on display.
        Assert.Equal((true, $"{merit}"), (page.Gifts[2].DonBtn.Disabled, page.MyDonate.Text));
        CloseGifts(page);
        RaiseLevel(details, "LOC_GUILD_LEVELUP_LEVELUPSUCCESS");
        Assert.Equal(Wording.Level(4), details.LegionLevel.Text);
    }

    [Fact]
    public void A_technology_is_learned_while_its_bar_runs_out_and_strengthens_his_heroes()
    {
        Begin();
        OpenDetails();
        var list = OpenTab<GuildTech>(LegionType.Legion_Tech, PAGE_GUILD_TECH);
        Keep("guild-technologies");
        var hero = Player.Heroes[0];
        // The value before learning is kept for the end, where a higher one is enough and no exact
        // gain is expected.
        var attack = hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_ATTACK);
        Tap(Row<GuildTechSkillItem>(list.TechWrapContent, static row => row.Data.ID == 1));
        var page = game.Await<GuildTechSkillInfo>(PAGE_GUILD_TECH_SKILL_INFO);
        Tap(page.StudyBtn);
        Assert.Equal((GuildTechSkillState.Upgrading, true), (page.Technology.Data.State, page.StudyBtn.Disabled));
        Keep("guild-technology");
        // Half an hour in the world is enough to finish the first level. The page stays open and
        // has to show the result itself.
        Pass(TimeSpan.FromMinutes(30));
        Assert.Equal((GuildTechSkillState.Normal, 1), (page.Technology.Data.State, page.Technology.Data.CurLevel));
        Assert.True(hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_ATTACK) > attack, "The hero is as strong as before.");
    }

    private void CloseGifts(GuildDonate page)
    {
        Tap(page.CloseBtn);
        game.AwaitGone(PAGE_GUILD_DONATE);
        game.Settle();
    }

    /// <summary>
    /// Tries to raise the guild's level and expects the message with the key told, for success as
    /// well as refusal. The button has to look usable even when something is lacking, because the
    /// reason is given after the tap. The page is closed in both cases.
    /// </summary>
    private void RaiseLevel(GuildDetailInfo details, string told)
    {
        Tap(details.GuildUpdate);
        var page = game.Await<GuildLevelUp>(PAGE_GUILD_LEVELUP);
        Keep("guild-level");
        Assert.False(page.LevelUpBtn.LooksDisabled);
        Tap(page.LevelUpBtn);
        Read(told);
        Tap(page.CloseBtn);
        game.AwaitGone(PAGE_GUILD_LEVELUP);
    }
}
