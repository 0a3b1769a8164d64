using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.GuildWars;

/// <summary>
/// The points that the player's guild has earned in each city to prepare wars. 100 points give one token. Declaring a war from a city costs one token
/// of this city.
/// </summary>
internal sealed class WarPreparation(SCGetGuildWorldWarPrepare told)
{
    private const int Token = 100;

    public static WarPreparation None { get; } = new(new SCGetGuildWorldWarPrepare());

    /// <summary>Ids of the cities in which the guild has earned points towards declaring a war.</summary>
    public IEnumerable<int> Cities => told.CityId.Select(static city => (int)city);

    /// <summary>Asks the server how many points the guild has in each city. Does nothing if the server doesn't support this request.</summary>
    /// <param name="use">Called with the server's reply.</param>
    public static void Ask(Component asker, Action<WarPreparation> use)
    {
        var type = (MessageId)RemoteConfig.Instance.GetInt(RemoteConfigNames.GUILD_WAR_PREPARE, 0);
        var isSupported = type != 0;
        if (!isSupported)
            return;
        NetHelper.AddParser(type, SCGetGuildWorldWarPrepare.Parser, force: true);
        asker.Ask(type, null, (SCGetGuildWorldWarPrepare reply) => use(new WarPreparation(reply)));
    }

    public int Value(int city) => (int)told.Value.ElementAtOrDefault(Place(city));

    /// <summary>Returns the guild's share of the points that all guilds of its country have earned in the city, from 0 to 1.</summary>
    public float Control(int city) => told.CityControl.ElementAtOrDefault(Place(city));

    public int Tokens(int city) => Value(city) / Token;

    /// <summary>Returns how many points the guild already has towards its next token in a city. A token pays for one declaration of war.</summary>
    public int Rest(int city) => Value(city) % Token;

    private int Place(int city) => told.CityId.IndexOf((uint)city);
}
