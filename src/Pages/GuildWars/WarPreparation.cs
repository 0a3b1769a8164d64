using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.GuildWars;

/// <summary>What the player's guild has done in each city to be ready for war. Every hundred points are a token.</summary>
internal sealed class WarPreparation(SCGetGuildWorldWarPrepare told)
{
    private const int Token = 100;

    public static WarPreparation None { get; } = new(new SCGetGuildWorldWarPrepare());

    /// <summary>The cities in which anything was done.</summary>
    public IEnumerable<int> Cities => told.CityId.Select(static city => (int)city);

    /// <summary>Asks the server, if the operators have told under which number it answers.</summary>
    public static void Ask(Component asker, Action<WarPreparation> use)
    {
        var type = (MessageId)RemoteConfig.Instance.GetInt(RemoteConfigNames.GUILD_WAR_PREPARE, 0);
        if (type == 0)
            return;
        NetHelper.AddParser(type, SCGetGuildWorldWarPrepare.Parser, force: true);
        asker.Ask(type, null, (SCGetGuildWorldWarPrepare reply) => use(new WarPreparation(reply)));
    }

    public int Value(int city) => (int)told.Value.ElementAtOrDefault(Place(city));

    /// <summary>The guild's share of all that its country's guilds have done there.</summary>
    public float Control(int city) => told.CityControl.ElementAtOrDefault(Place(city));

    public int Tokens(int city) => Value(city) / Token;

    /// <summary>The points towards the next token.</summary>
    public int Rest(int city) => Value(city) % Token;

    private int Place(int city) => told.CityId.IndexOf((uint)city);
}
