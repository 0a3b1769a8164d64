using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.Pages.Guild;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Shop;
using NetMsg;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guild;

/// <summary>Base of tests of the guild's pages. The sample ruler leads a guild, unless a test makes them leave it.</summary>
public abstract class GuildJourney : ShopJourney
{
    protected const string Joining = PAGE_GUILD_CREATE;
    protected const string Hub = PAGE_GUILD_MY_INFO;
    protected const string Details = PAGE_GUILD_DETAIL_INFO;
    protected const string Members = PAGE_GUILD_MEMBER_LIST_UI;

    /// <summary>Makes the player leave the guild that they lead. Before that, the deputy becomes the new leader.</summary>
    private protected static void LeaveGuild(Ruler ruler)
    {
        var deputy = Membership.GuildOf(ruler).Holders(GuildPost.Deputy).First();
        MemberAnswers.Appoint(ruler, new CSGuildChangeTitleReq { TargetId = deputy.Id, ChangeTitle = GuildTitleType.EnumGuildTitleTypePresident });
        GuildAnswers.Leave(ruler);
    }

    private protected T Look<T>(Func<Ruler, T> read) => game.World.Look(SampleNames.Ruler, read);

    protected void TapGuildButton() => Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).Features.BottomButtons[4]);

    protected GuildDetailInfo OpenDetails()
    {
        TapGuildButton();
        var page = game.Await<GuildDetailInfo>(Details);
        if (IsUp(AwardPage))
            TakeAward();
        return page;
    }

    protected TPage OpenTab<TPage>(LegionType tab, string page)
        where TPage : Component
    {
        Tap(PlayedGame.Find<GuildMyInfo>(Hub).LegionButtons[(int)tab]);
        return game.Await<TPage>(page);
    }

    protected static TRow Row<TRow>(UIBetterWrapContent list, Func<TRow, bool> isMeant)
        where TRow : Component => list.Items.Select(static item => item.trans.Get<TRow>()!).First(row => row.Node.ActiveInTree && isMeant(row));
}
