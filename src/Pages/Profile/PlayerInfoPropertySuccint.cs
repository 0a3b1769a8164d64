/*
 * Unwraps a ruler's details from the page's data and hands them to the shared RulerSheet. Data
 * without basic info leaves the sheet untouched.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Profile;

/// <summary>The profile of another ruler. The page is opened with the server's reply as its data.</summary>
public sealed class PlayerInfoPropertySuccint : PopupPage
{
    public Node Close;
    public Node Bg;
    public RulerSheet Sheet;

    protected override void _init_() => LeaveBy(Close, Bg);

    protected override void _prepare_()
    {
        // Accepts the whole reply or a bare UserDetailInfo: if the cast or DetailInfo gives null,
        // InitialData itself is tested.
        if (((InitialData as SCQueryDetailInfoAck)?.DetailInfo ?? InitialData) is not UserDetailInfo { BasicInfo: { } ruler } details)
            return;
        var sex = PlayerPlayerTable.Instance.findByID((int)ruler.Icon)?.Sex ?? SexType.MALE;
        Sheet.Show(Util.GetPlayerName(Util.GetNickName(ruler.Name), (int)sex), ruler.UserId, (int)ruler.Icon, (int)ruler.Level);
        Sheet.ShowStanding((int)ruler.Force, (int)details.Capital, (int)ruler.Rank, (int)ruler.Title);
        Sheet.ShowLegion(ruler.GuildId == 0 ? null : ruler.GuildName);
        // Heroes whose id has no row in the hero table are dropped.
        var heroes =
            from info in details.Heros
            let card = HeroHeroTable.Instance.findById((int)info.HeroId)
            where card != null
            select new LocalHeroData { BaseHeroData = card, HeroStarLevel = (int)info.StarLevel, HeroLevel = (int)info.Level };
        // The sheet has a fixed number of cards and takes heroes in order, so sorting decides who
        // is left out.
        Sheet.ShowHeroes(heroes.OrderByDescending(static hero => hero.GetCurrentPower()), areOwn: false);
    }
}
