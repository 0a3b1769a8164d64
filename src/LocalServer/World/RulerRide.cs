using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// The player's own ride across the map, without their teams. The client chooses the route and reports the progress. The server continues the ride
/// while the player is in a battle or offline.
/// </summary>
internal sealed class RulerRide : RulerPart
{
    /// <summary>Distance that the player rides per second, in the same unit as the lengths of the roads.</summary>
    private const float Speed = 60;

    /// <summary>
    /// The player's latest ride. Null before the first ride, and after the client has reported that the player has arrived in a city.
    /// </summary>
    public March? March { get; set; }

    [Answers(MessageId.ReqRunPath)]
    private static RunPathAck Show(Player player) => player.Get<RulerRide>().March?.Look() ?? new RunPathAck();

    [Answers(MessageId.SetRunPath)]
    private static void Report(Player player, SetRunPath report)
    {
        var land = player.Realm.Land;
        var way = report.Path ?? throw new Refusal(ErrorCode.InvalidWorldPathRoute);
        Refusal.Unless(Routes.IsWhole(land, way), ErrorCode.InvalidWorldPathRoute);
        if (way.RunTarget == RunTargetType.RunToCity)
        {
            Refusal.Unless(way.TargetID <= uint.MaxValue && way.WayPoint[^1] == land.WayPoint((uint)way.TargetID), ErrorCode.InvalidWorldPathRoute);

            // A ride to a city always goes to the end of the last road, so this value must be 1. The client sometimes sends 0.
            way.EndPer = 1;
        }

        var ride = player.Get<RulerRide>().March = new March(land, new RunPathAck { Path = way, State = report.State }, Speed);
        player.Record.CityId = ride.City;
    }

    /// <summary>Ends the ride when the client reports that the player has arrived in a city.</summary>
    [Answers(MessageId.ArrivedCity)]
    private static void Arrive(Player player, ArrivedCity report)
    {
        var ride = player.Get<RulerRide>();
        Refusal.Unless(player.Realm.Land.City((uint)report.CityId) != null, ErrorCode.NoThisCity);
        var hasNoCityYet = player.Record.CityId == 0;
        var isPossible = ride.March?.Route is { } way
            ? way.WayPoint.Contains(player.Realm.Land.WayPoint((uint)report.CityId))
            : player.Record.CityId == report.CityId || hasNoCityYet;
        Refusal.Unless(isPossible, ErrorCode.InvalidWorldPathRoute);
        player.Record.CityId = report.CityId;
        ride.March = null;
    }
}
