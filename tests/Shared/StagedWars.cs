using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Protocol;
using Shareproto;

namespace Hufu.Tests.Shared;

/// <summary>Declares wars in tests. There are no other wars, because <c>KeepsPeace</c> stops the computer from declaring any.</summary>
internal static class StagedWars
{
    /// <summary>Id of the country of the independent lords. Players can't join this country.</summary>
    public const uint Lords = 4;

    /// <summary>
    /// Makes one country declare war on another. The target is the first of the other country's cities that may be attacked under the rules.
    /// </summary>
    /// <param name="by">Id of the country that attacks.</param>
    /// <param name="on">Id of the country that is attacked.</param>
    /// <param name="type">Id in the table of wars, which determines the map.</param>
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
