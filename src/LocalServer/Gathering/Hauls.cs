using Hufu.LocalServer.Account;
using Hufu.LocalServer.Advisers;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using RunTargetType = Shareproto.RunTargetType;

namespace Hufu.LocalServer.Gathering;

/// <summary>The resources that a player's teams have gathered, but haven't brought to a city yet.</summary>
internal sealed class Hauls : RulerPart
{
    private const uint CountryPercent = 20;
    private const uint GoodsForOneContribution = 20;

    private readonly List<Haul> hauls = [];

    public void Load(int team, ResourceType type, uint amount, bool isOfCountry) => hauls.Add(new Haul(team, type, amount, isOfCountry));

    [Hears]
    private static void Unload(Player player, TeamArrived news)
    {
        if (news.Kind != RunTargetType.RunToCity)
            return;
        var hauls = player.Get<Hauls>().hauls;
        foreach (var haul in hauls.FindAll(haul => haul.Team == news.Team))
        {
            hauls.Remove(haul);
            Deliver(player, haul, (uint)news.Target);
        }
    }

    /// <summary>
    /// Gives the player their part of the resources that a team has brought to a city. If an adviser has sent the team, the resources are stored
    /// until the player collects them. The client doesn't open an award page for them, because it would interrupt the player.
    /// </summary>
    private static void Deliver(Player player, Haul haul, uint city)
    {
        var goods = Goods.Of(haul.Type);
        var own = haul.IsOfCountry ? ShareWithCountry(player, haul, city) : haul.Amount;
        if (own == 0)
            return;
        var isPaid = Pay(player, haul.Team, new AwardItem { Type = (uint)goods.Item, Num = own });
        player.Did(goods.Amount, own);
        player.Did(goods.Trip);
        player.Did(GoalType.RESOURCE_ANY);
        if (haul.IsOfCountry)
            player.Did(GoalType.FORCE_RESOURCE_COL_TIMES);
        else if (isPaid)
            player.Tell(string.Format(player.Realm.Text("LOC_TEAMS_HAUL_HOME"), haul.Team + 1, own, player.Realm.Text(goods.NameKey).ToLowerInvariant()));
    }

    /// <summary>
    /// Gives the city its part of the resources that the player's team has gathered, and rewards the player with contribution points. If the city
    /// belongs to another country, the capital of the player's country gets this part.
    /// </summary>
    /// <returns>The amount of resources that the player keeps.</returns>
    private static uint ShareWithCountry(Player player, Haul haul, uint cityId)
    {
        var share = haul.Amount * CountryPercent / 100;
        var city = player.Realm.Land.City(cityId)!;
        if (city.Force != player.Record.Force)
            city = player.Realm.Land.City((uint)player.Realm.Tables.Get<ForceForceTable>().findById((int)player.Record.Force)!.Capital)!;
        var contribution = share / GoodsForOneContribution;
        switch (haul.Type)
        {
            case ResourceType.RESOURCE_PROVISIONS: city.Provisions += share; break;
            case ResourceType.RESOURCE_WOOD: city.Wood += share; break;
            case ResourceType.RESOURCE_STONE: city.Stone += share; break;
            default: city.Iron += share; break;
        }

        if (Pay(player, haul.Team, new AwardItem { Type = (uint)AwardItemType.CONTRIBUTION, Num = contribution }))
        {
            player.Push(MessageId.NotifyForceResourceGet, new NotifyForceResourceGet
            {
                TeamId = (uint)haul.Team,
                ResType = (Shareproto.ResourceType)haul.Type,
                NumPersonal = haul.Amount - share,
                NumCity = share,
                NumContribution = contribution,
            });
        }

        return haul.Amount - share;
    }

    private static bool Pay(Player player, int team, AwardItem thing)
    {
        // If an adviser has sent the team on an errand, the item is stored until the player collects it. Otherwise, the player gets the item now.
        if (player.Get<Council>().Keep(team, thing))
            return false;
        player.GiveQuietly(thing);
        return true;
    }

    private readonly record struct Haul(int Team, ResourceType Type, uint Amount, bool IsOfCountry);
}
