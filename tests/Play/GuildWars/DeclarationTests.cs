using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.GuildWars;
using Hufu.Pages.Main;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.World;
using Hufu.Protocol;

namespace Hufu.Play.Tests.GuildWars;

/// <summary>A guild's way into a war of its own: from a foreign city to the notice on the main screen.</summary>
public sealed class DeclarationTests : WorldJourney
{
    private const string Cities = "PageGuildCityList";
    private const string Map = "PageGuildDeclarWar";
    private const string Last = "PageDeclareWar";
    private const string Question = "PageMessageBoxConfirm";
    private const string Notice = "PageMessageBox";

    private (int From, int To) front;

    [Fact]
    public void A_leader_votes_chooses_both_cities_and_declares_war()
    {
        front = Look(static ruler =>
        {
            var (realm, guild) = (ruler.Realm, Membership.GuildOf(ruler));
            return guild.Stores.Preparation.Where(static city => city.Value >= GuildStores.Token)
                .SelectMany(city => realm.Land.Row(city.Key)!.NeighbourCitys.Select(next => ((int)city.Key, next)))
                .First(way => realm.Get<Wars>().Obstacle((uint)way.Item1, (uint)way.next, Wars.BetweenCities) == ErrorCode.NoError);
        });
        var popup = TapCity(front.To);
        Tap(popup.DeclareWarButton);
        Tap(game.Await<DeclareWorldWarUI>("PageDeclareWorldWar").CitiesButton);
        var list = game.Await<GuildCityListUI>(Cities);
        Keep("guildwar-cities");
        Tap(list.DeclareWarBtn);

        var map = game.Await<GuildDeclareWar>(Map);
        Keep("guildwar-map");
        var target = map.TarGrid.Node.Children.Select(static row => row.Get<AttackableCity>()).First(row => row is { Node.Active: true } && row.City.BaseCityData!.ID == front.To)!;
        Tap(target);
        Keep("guildwar-target");
        Tap(map.StartBtn);
        Keep("guildwar-vote");
        var summons = Player.LGData.LegionGuildInfo.SummonsNum;
        Tap(map.VotePanel.VoteBtn);
        Assert.Equal((summons - 1, "1"), (Player.LGData.LegionGuildInfo.SummonsNum, target.TicketNum.Text));
        Back2();

        Tap(target);
        Tap(map.NextBtn);
        Keep("guildwar-starts");
        var starts = map.StartGrid.Node.Children.Select(static row => row.Get<GuildDeclareTargetItem>()).Where(static row => row is { Node.Active: true }).ToList();
        Tap(starts.First(static row => row!.Mask.Active)!);
        Assert.False(map.NextBtn.Node.Active);
        Keep("guildwar-refused");
        Tap(starts.First(row => row!.BaseData.BaseCityData!.ID == front.From)!);
        Keep("guildwar-route");
        Tap(map.NextBtn);

        var page = game.Await<DeclareWarUI>(Last);
        Keep("guildwar-declare");
        Tap(page.DeclareLight);
        game.Await(Question);
        game.Tap("YesButton");
        Dismiss();
        Dismiss();
        game.AwaitGone(Last);
        Assert.False(IsUp(Map));
        Assert.Equal("1", Rows<GuildWorldWarPrepare>(list.WorldWarPrepareWrapContent).Single(row => row.CityId == front.From).NumberLabel.Text[^1..]);
        Assert.Equal(summons - 1, (int)Look(static ruler => Membership.GuildOf(ruler).Stores.Summons));
        Back(Cities);

        var tip = PlayedGame.Find<GuildWorldwarTip>("PageMain");
        Assert.True(tip.Panel.Active);
        Keep("guildwar-tip");
        Tap(tip.Panel);
        var wars = game.Await<WorldWarListUI>("PageWorldWarList");
        Keep("guildwar-list");
        Tap(Rows<WorldWarReportItem>(wars.WarWrapContent)[0].OpenButton);
        game.Await("PageWorldWar");
        Back("PageWorldWar");
        Assert.False(tip.Panel.Active);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Assert.False(PlayedGame.Find<GuildWorldwarTip>("PageMain").Panel.Active);

        void Dismiss()
        {
            game.Await(Notice);
            game.Tap("Ok");
            game.AwaitGone(Notice);
            game.Settle();
        }
        void Back2()
        {
            PlayedGame.Escape();
            game.Settle();
        }
    }
}
