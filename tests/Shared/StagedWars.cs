using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Protocol;
using Shareproto;

namespace Hufu.Tests.Shared;

/// <summary>Declares wars in tests. There are no other wars, because <c>KeepsPeace</c> stops the computer from declaring any.</summary>
internal static class StagedWars
{
    /// <summary>Id of the country that no player can join.</summary>
    public const uint Lords = 4;

    /// <summary>Makes a country declare war on another.</summary>
    /// <param name="by">Id of the country that attacks.</param>
    /// <param name="on">Id of the country that is attacked.</param>
    /// <param name="type">Type of the war, which determines the map.</param>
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
