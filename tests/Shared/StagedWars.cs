using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Protocol;
using Shareproto;

namespace Hufu.Tests.Shared;

/// <summary>Declares wars in tests. The computer's forces don't declare any there, because <c>KeepsPeace</c> is set.</summary>
internal static class StagedWars
{
    /// <summary>The force of the lords, to which no player belongs.</summary>
    public const uint Lords = 4;

    /// <summary>Lets one force declare war on another. The war is about the first city that the rules allow to attack.</summary>
    /// <param name="type">ID in the table of wars, which determines the map.</param>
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
