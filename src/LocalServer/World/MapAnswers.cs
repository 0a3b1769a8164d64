using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Net;
using NetMsg;
using Shareproto;
using WorldWarInfo = Shareproto.WorldWarInfo;

namespace Hufu.LocalServer.World;

/// <summary>Answers about the map: cities and their lords, wars, strangers on the road, and the ruler's own ride.</summary>
internal static class MapAnswers
{
    [Answers(MessageId.ReqAllCityForces)]
    public static AllCityForcesAck AllCities(Player player)
    {
        var all = new AllCityForcesAck();
        foreach (var city in player.Realm.Land.Cities)
        {
            all.CityId.Add(city.CityId);
            all.Force.Add(city.Force);
            all.Governor.Add(city.Governor);
            all.Guild.Add(city.Guild);
            all.GuildName.Add(city.GuildName);
            all.Level.Add(city.Level);
            all.SoldiersNumber.Add(city.Reserver);
            all.Provisions.Add(city.Provisions);
            all.Durability.Add((int)city.Durability);
            all.Nowstate.Add(city.Nowstate);
            all.Changetime.Add(city.Changetime);
            all.HeroClass.Add(new CityHeroClass { HeroClass = { city.HeroClass.Select(player.Realm.Land.HeroClass).OfType<HeroClassInfo>() } });
        }
        return all;
    }

    [Answers(MessageId.ReqCityInfo)]
    public static CityInfosAck Cities(Player player, ReqCityInfo request)
    {
        var cities = request.CityId.Select(player.Realm.Land.City).OfType<CityInfoAck>().ToArray();
        Refusal.Unless(cities.Length == request.CityId.Count, ErrorCode.NoThisCity);
        return new CityInfosAck { Citys = { cities } };
    }

    [Answers(MessageId.ReqHeroClass)]
    public static HeroClassAck HeroClasses(Player player, ReqHeroClass request) =>
        new() { Hero = { request.ClassId.Select(player.Realm.Land.HeroClass).OfType<HeroClassInfo>() } };

    [Answers(MessageId.ReqWorldWar)]
    public static WorldWarAck Wars(Player player) => new()
    {
        Wars =
        {
            player.Realm.Get<Wars>().All.Select(war =>
            {
                var shown = war.Clone();
                shown.StartLeftTime = player.Realm.Left(war.StartLeftTime);
                shown.EndLeftTime = player.Realm.Left(war.EndLeftTime);
                return shown;
            }),
        },
    };

    [Answers(MessageId.ReqWorldWarInfo)]
    public static WorldWarInfoAck War(Player player, ReqWorldWarInfo request)
    {
        var war = player.Realm.Get<Wars>().All.Find(war => war.Id == request.WorldWarId) ?? throw new Refusal(ErrorCode.WorldWarNoFound);
        Refusal.Unless(player.Realm.Left(war.StartLeftTime) == 0, ErrorCode.WorldWarSceneNotStart);
        return new WorldWarInfoAck
        {
            WorldWarId = war.Id,
            Force1 = war.Force1,
            Force2 = war.Force2,
            Endlefttime = player.Realm.Left(war.EndLeftTime),
            Force1Provisions = war.City1Provisions,
            Force1Soldiers = war.City1Reserver,
            Force2Provisions = war.City2Provisions,
            Force2Soldiers = war.City2Reserver,
        };
    }

    [Answers(MessageId.ReqRunPath)]
    public static RunPathAck Ride(Player player) => player.Get<RulerRide>().March?.Look() ?? new RunPathAck();

    [Answers(MessageId.SetRunPath)]
    public static void SetRide(Player player, SetRunPath report)
    {
        var ride = player.Get<RulerRide>().March = new March(player.Realm.Land, new RunPathAck { Path = report.Path, State = report.State });
        player.Record.CityId = ride.City;
    }

    [Answers(MessageId.ArrivedCity)]
    public static void ArriveInCity(Player player, ArrivedCity report)
    {
        Refusal.Unless(player.Realm.Land.City((uint)report.CityId) != null, ErrorCode.NoThisCity);
        player.Record.CityId = report.CityId;
        player.Get<RulerRide>().March = null;
    }

    [Answers(MessageId.ReqOnlineUsers)]
    public static OnlineUsersAck Strangers(Player player) => new() { OnlineUsers = { Others(player).Select(Social.SocialAnswers.Introduce) } };

    [Answers(MessageId.ReqOnlineUserTeams)]
    public static OnlineUserTeamsAck StrangersOnTheRoad(Player player)
    {
        var teams = new OnlineUserTeamsAck();
        foreach (var other in Others(player))
        {
            for (var i = 0; i < Player.TeamCount; i++)
            {
                if (other.Get<Marches>()[i] is { HasArrived: false } march)
                    teams.OnlineUserTeams.Add(Show(other, i, march.Look()));
            }
        }
        return teams;
    }

    [Answers(MessageId.CSGetAllLegionInvasion)]
    public static SCGetAllLegionInvasion Invasions(Player player) => new();

    [Answers(MessageId.CSGetResourcesSoldier)]
    public static GetResourcesSoldiers ResourceGuards(Player player) => new();

    [Answers(MessageId.CSGetForceActive)]
    public static SCGetForceActive WeakestForce(Player player)
    {
        // New rulers are drawn to the side that has the fewest.
        var force = Forces.ToChoose(player.Realm).MinBy(force => player.Realm.Get<RulerRoll>().Followers.GetValueOrDefault((uint)force.ID));
        return new SCGetForceActive { Force = (uint)(force?.ID ?? 0), Award = 200 };
    }

    private static IEnumerable<Player> Others(Player player) => player.Realm.Rulers.Around.Where(other => other != player && other.Record.Force != 0);

    private static OnlineUserTeam Show(Player other, int team, RunPathAck march)
    {
        // The map sets strangers on the first stretch of their way, so what lies behind them is left out.
        var passed = (int)march.Path.CurWayPointInd;
        for (var i = 0; i < passed; i++)
            march.Path.WayPoint.RemoveAt(0);
        (march.Path.CurWayPointInd, march.Path.StartPath, march.Path.StartPer) = (0, march.Path.CurPath, march.Path.CurPer);
        var info = other.Get<MarchingTeams>().All[team];
        return new OnlineUserTeam
        {
            Info = Social.SocialAnswers.Introduce(other),
            Position = (uint)team,
            Heroes = { info.HeroId.Select(id => other.Heroes.Find(id)?.Id ?? 0) },
            Path = march.Path,
            Mvspeed = march.Mvspeed,
            CurrentSoldiers = (uint)info.CurrentSoldiers.Sum(soldiers => soldiers),
            TotalSoldiers = (uint)info.TotalSoldiers.Sum(soldiers => soldiers),
        };
    }
}
