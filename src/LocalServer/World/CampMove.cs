using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// Moves a player's camp to another city of their country. This is possible once a day while all teams are at home. The player pays with either their
/// own merit or their guild merit.
/// </summary>
internal static class CampMove
{
    private const uint ForMerit = 1;
    private const uint ForLegionMerit = 2;

    [Answers(MessageId.ReqChangeCampCity)]
    private static ChangeCampCityAck Move(Player player, ReqChangeCampCity request)
    {
        Refusal.Unless(player.Realm.Land.City(request.CityId)?.Force == player.Record.Force && request.CityId != player.Record.CampCityId, ErrorCode.NoThisCity);
        Refusal.Unless(Enumerable.Range(0, Player.TeamCount).All(team => player.Get<Marches>().IsHome(team)), ErrorCode.TeamHasBeenDispatchted);
        Refusal.Unless(player.ReadAttribute(USER_ATTR.SVR_DAY_CHANGE_CAMP_CITY) == 0, ErrorCode.ChangeCampCity);
        Pay(player, request.Type);
        player.SetAttribute(USER_ATTR.SVR_DAY_CHANGE_CAMP_CITY, 1);
        player.Record.CampCityId = request.CityId;
        player.Get<Marches>().FollowCamp();
        return new ChangeCampCityAck { CityId = request.CityId };
    }

    private static void Pay(Player player, uint way)
    {
        var rules = player.Realm.Tables.Get<PlayerCommonDataTable>().row(0);
        if (way == ForMerit)
        {
            player.Pay(CurrencyType.CONTRIBUTION, (uint)rules.ChangeCampCityContribution);
            return;
        }

        Refusal.Unless(way == ForLegionMerit, ErrorCode.WrongType);
        var price = (uint)rules.ChangeCampCityGuildContribution;
        Refusal.Unless(player.ReadAttribute(USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE) >= price, ErrorCode.GuildContributeNotEnough);
        player.Pay(CurrencyType.USER_ATTR, price, USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE);
    }
}
