using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>
/// A guild's war tokens, which all members can see. The leader spends one to declare a war. The war also takes resources from the city where the army
/// starts.
/// </summary>
internal static class WarTokens
{
    /// <summary>
    /// Id of the message with which a client asks for its guild's war tokens. Clients don't know this id in advance. They read it from the remote
    /// configuration.
    /// </summary>
    public const MessageId Question = (MessageId)654;

    [Answers(Question)]
    private static SCGetGuildWorldWarPrepare List(Player player)
    {
        var own = Membership.GuildOf(player);
        var rivals = player.Realm.Get<GuildRoll>().Of(own.Force).ToArray();
        var reply = new SCGetGuildWorldWarPrepare();
        foreach (var (city, value) in own.Stores.Preparation)
        {
            var values = rivals.Select(guild => guild.Stores.Preparation.GetValueOrDefault(city)).ToArray();
            reply.CityId.Add(city);
            reply.Value.Add(value);
            reply.CityControl.Add((float)(value / Math.Max(1.0, values.Sum(static rival => rival))));
            reply.Rank.Add((uint)values.Count(rival => rival > value) + 1);
            reply.Contrulvalue.Add(value);
            reply.Receivetime.Add(0);
        }

        return reply;
    }

    [Answers(MessageId.ReqAddWorldWarPrepare)]
    private static AddWorldWarPrepareAck Declare(Player player, ReqAddWorldWarPrepare request)
    {
        var guild = Membership.GuildLedBy(player);
        var realm = player.Realm;
        Refusal.Unless(realm.Land.City(request.City1) is { } start && start.Force == player.Record.Force, ErrorCode.NoThisCity);
        var war = realm.Get<Wars>().Declare(request.City1, request.City2, guild.Name, request.Type, request.Time, guild.Id);
        guild.Stores.SpendToken(request.City1);
        Equip(realm, request.City1);
        return new AddWorldWarPrepareAck { WorldWarId = war.Id };
    }

    /// <summary>Takes the army's soldiers and provisions from the city where it starts.</summary>
    private static void Equip(Realm realm, uint from)
    {
        var city = realm.Land.City(from)!;
        var price = realm.Tables.Get<WorldCityLevelDataTable>().find(row => row.Level == realm.Land.Row(from)!.Level)!;
        Refusal.Unless(city.Reserver >= price.WorldWarSoldierCost && city.Provisions >= price.WorldWarProvisionsCost, ErrorCode.WorldWarResourceNotEnough);
        city.Reserver -= (uint)price.WorldWarSoldierCost;
        city.Provisions -= (uint)price.WorldWarProvisionsCost;
    }
}
