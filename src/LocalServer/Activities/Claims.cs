using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// Helpers for the awards of activities. They read from the design tables what an award requires, and refuse to give an award that was already
/// collected.
/// </summary>
internal static class Claims
{
    /// <summary>Parses whole numbers separated by semicolons.</summary>
    public static uint[] Numbers(string text) => [.. text.Split(';').Select(static part => uint.Parse(part, CultureInfo.InvariantCulture))];

    public static uint[] Parameter(this Player player, ActivityParameter name) => Numbers(
        player.Realm.Tables.Get<ParameterActivityTable>().findByName(name)?.Value ?? throw new Refusal(ErrorCode.ActivityNotExist));

    /// <summary>
    /// Parses the stages of an activity, written as "need;award|need;award". "award" is the id of an award. "need" is what the award requires, for
    /// example a number of seconds online.
    /// </summary>
    public static (uint Need, uint Award)[] Stages(this ActivityActivityData row) =>
        [.. row.Award.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Numbers).Select(static fields => (fields[0], fields[1]))];

    /// <summary>Returns the entry at an index that a client has sent, or refuses the request if there is no such entry.</summary>
    public static T At<T>(this IReadOnlyList<T> entries, uint place) =>
        place < entries.Count ? entries[(int)place] : throw new Refusal(ErrorCode.ActivityNotExist);

    public static bool HasBit(this Player player, uint key, int bit) => (player.ReadAttribute(key) & (1u << bit)) != 0;

    public static void SetBit(this Player player, uint key, int bit) => player.SetAttribute(key, player.ReadAttribute(key) | (1u << bit));

    /// <summary>Sets an attribute of the player to 0. Does nothing if the player doesn't have this attribute.</summary>
    public static void Clear(this Player player, uint key)
    {
        if (player.ReadAttribute(key) != 0)
            player.SetAttribute(key, 0);
    }

    /// <summary>Gives an award that can only be collected once. Refuses the request if the award was already collected.</summary>
    /// <param name="key">The attribute that stores which awards were collected.</param>
    /// <param name="bit">The award's bit in this attribute.</param>
    public static void GiveOnce(this Player player, uint award, uint key, int bit = 0, ErrorCode again = ErrorCode.ActivityAwardAlreadyGet)
    {
        Refusal.Unless(!player.HasBit(key, bit), again);
        player.SetBit(key, bit);
        player.Give(Treasury.Reckon(player, (int)award));
    }
}
