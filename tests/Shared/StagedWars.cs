using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Protocol;
using Shareproto;

namespace Hufu.Tests.Shared;

/// <summary>In tests no country goes to war by itself.</summary>
internal static class StagedWars
{
    /// <summary>The country of lords who serve no ruler.</summary>
    public const uint Lords = 4;

    /// <summary>Lets a country attack the first city of the other that it may.</summary>
    /// <param name="type">The row in the table of wars, which names the map.</param>
    public static WorldWarInfo DeclareWar(this LocalWorld world, uint by, uint on = Lords, uint type = 1, uint seconds = Wars.SecondsToPrepare)
    {
        WorldWarInfo? war = null;
        world.Arrange(realm =>
        {
            var wars = realm.Get<Wars>();
            var cities = realm.Land.Cities;
            var (from, to) = cities.Where(city => city.Force == by)
                .SelectMany(home => cities.Where(city => city.Force == on).Select(target => (From: home.CityId, To: target.CityId)))
                .First(front => wars.Obstacle(front.From, front.To, type) == ErrorCode.NoError);
            war = wars.Declare(from, to, "Iron Tigers", type, seconds).Clone();
        });
        return war!;
    }
}
