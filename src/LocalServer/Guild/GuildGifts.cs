/*
 * Moves resources from members into the guild's stores and spends them on the guild's level. Give
 * takes a fixed amount from the player, then credits the member's Membership and the guild's
 * GuildStores. Raise draws on those stores, and Pay hands a member the salary kept in their
 * Membership.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>
/// Answers requests to give resources to the guild and to upgrade it. For each gift, the member gets merit and the guild gets activity points.
/// </summary>
internal static class GuildGifts
{
    [Answers(MessageId.CSGuildContributeReq)]
    public static SCGuildContributeAck Give(Player player, CSGuildContributeReq request)
    {
        var guild = Membership.GuildOf(player);
        var membership = player.Get<Membership>();
        var rules = player.Realm.GuildRow();
        var kind = request.Type;
        // The type alone decides the price and both rewards, so the request can't choose an
        // amount. Unknown types are refused here, before anything is paid.
        var (currency, amount, merit, activity) = kind switch
        {
            EnumGuildContributeType.Food => (CurrencyType.PROVISIONS, rules.DonateProvisions, rules.ProvisionsAward, rules.ProvisionsActivity),
            EnumGuildContributeType.Coin => (CurrencyType.COIN, rules.DonateNormalMoney, rules.NormalMoneyAward, rules.NormalMoneyActivity),
            EnumGuildContributeType.Gold => (CurrencyType.GOLD, rules.DonateSpecialMoney, rules.SpecialMoneyAward, rules.SpecialMoneyActivity),
            _ => throw new Refusal(ErrorCode.GuildContributeTypeInvalid),
        };
        Refusal.Unless(membership.GiftsLeft(kind) > 0, ErrorCode.GuildContributeTimesNotEnough);
        Refusal.Unless(Owned(player.Record, kind) >= amount, ErrorCode.GuildContributeResNotEnough);
        player.Pay(currency, (uint)amount);
        membership.CountGift(kind, (uint)merit);
        // A full store drops what doesn't fit, yet the member still pays the full amount and earns
        // the full merit.
        guild.Stores.Put(kind, (uint)amount);
        // The activity also counts as war preparation for the city of the player's camp. The limit
        // of the guild's level caps only the total activity, not the preparation points.
        guild.Stores.Enliven((uint)activity, player.Record.CampCityId);
        guild.Note(GuildHistoryType.EnumGuildHistoryTypeContribute, membership.Post, player, kind);
        player.Did(GoalType.GUILD_DONATE);
        player.Did(GoalType.LEGION_DONATE);
        // GiftsLeft is asked again after CountGift, so the number takes this gift into account.
        return new SCGuildContributeAck { Type = kind, GainContribute = (uint)merit, RemainTimes = membership.GiftsLeft(kind) };
    }

    [Answers(MessageId.CSGuildLevelUpReq)]
    public static SCGuildLevelUpAck Raise(Player player)
    {
        var guild = Membership.GuildLedBy(player);
        // The requirements come from the row of the level to be reached: a guild at level 3 needs
        // the activity and coins of row 4. Having no such row means that the guild is at the top.
        var next = player.Realm.GuildLevel(guild.Level + 1) ?? throw new Refusal(ErrorCode.GuildMaxLevel);
        Refusal.Unless(guild.Stores.Activity >= next.ActivityRequire, ErrorCode.GuildTotalContributeNotEnough);
        // The coins come from the guild's store, not from the leader. Too few end the request
        // before the level rises. Activity is only compared and stays as it is.
        guild.Stores.Pay(EnumGuildContributeType.Coin, (uint)next.LevelUpCost);
        guild.Level++;
        return new SCGuildLevelUpAck();
    }

    [Answers(MessageId.CSGetGuildSalaryReq)]
    public static SCGetGuildSalaryAck Pay(Player player)
    {
        Membership.GuildOf(player);
        return new SCGetGuildSalaryAck { SalaryInfo = player.Get<Membership>().TakeSalary() };
    }

    /// <summary>
    /// The last case stands for gold, as Give has already refused other types. Both kinds of gold
    /// count together: 30 and 80 cover a price of 100.
    /// </summary>
    private static uint Owned(PlayerData record, EnumGuildContributeType kind) => kind switch
    {
        EnumGuildContributeType.Food => record.Stamina,
        EnumGuildContributeType.Coin => record.Coin,
        _ => record.Gold + record.Bindgold,
    };
}
