using Hufu.LocalServer.Account;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>Once a day a ruler may move his camp to another city of his country.</summary>
internal sealed class CampMove : RulerPart
{
    private bool hasMoved;

    [Answers(MessageId.ReqChangeCampCity)]
    private static ChangeCampCityAck Move(Player player, ReqChangeCampCity request)
    {
        Refusal.Unless(player.Realm.Land.City(request.CityId)?.Force == player.Record.Force && request.CityId != player.Record.CampCityId, ErrorCode.NoThisCity);
        Refusal.Unless(!player.Get<CampMove>().hasMoved, ErrorCode.NoTimes);
        (player.Get<CampMove>().hasMoved, player.Record.CampCityId) = (true, request.CityId);
        player.Get<Marches>().FollowCamp();
        return new ChangeCampCityAck { CityId = request.CityId };
    }

    [Hears]
    private static void Renew(Player player, NewDay news) => player.Get<CampMove>().hasMoved = false;
}
