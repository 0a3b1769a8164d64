using Hufu.LocalServer.Net;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>
/// Stores numbers for a player, each under a fixed key. Some numbers are reset to 0 every day, week or month, depending on the range to which the key
/// belongs.
/// </summary>
internal sealed class RulerAttributes : RulerPart, IPushed<RulerAttributes>
{
    /// <summary>Clients may only write to the keys in these ranges.</summary>
    private static readonly (uint First, uint Last)[] clientKeys =
    [
        (USER_ATTR.CLI_DAY_SHOP_REFRESH_TIMES_END_KEY + 1, USER_ATTR.CLI_DAY_END_KEY),
        (USER_ATTR.CLI_WEEK_START_KEY, USER_ATTR.CLI_WEEK_END_KEY),
        (USER_ATTR.CLI_MONTH_START_KEY, USER_ATTR.CLI_MONTH_END_KEY),
        (USER_ATTR.CLI_FOREVER_OLDMEM_BACK_ACTV + 1, USER_ATTR.CLI_FOREVER_ACTIVITY_KEY - 1),
        (USER_ATTR.CLI_FOREVER_LAST_PLAY_PLAYERDATA_END_KEY + 1, USER_ATTR.CLI_FOREVER_END_KEY),
    ];

    public Ledger<UserAttr> All { get; } = new(attribute => attribute.Key);

    public int Order => RecordOrder.Attributes;

    public override void Begin() => Set(USER_ATTR.SVR_FOREVER_RESOURCES_SOLDIER_LEVEL, 1);

    /// <summary>Sets an attribute that only the servers may write.</summary>
    public void Set(uint key, uint value)
    {
        if (IsClientKey(key))
            throw new ArgumentException($"Clients may write {key}, so nothing can be counted there.", nameof(key));
        Put(key, value);
    }

    /// <summary>
    /// Sets an attribute (a number stored for the player) because the client has asked for it. Refuses the request if only the servers may write this
    /// attribute.
    /// </summary>
    public void Write(uint key, uint value)
    {
        Refusal.Unless(IsClientKey(key), ErrorCode.InvalidPrivilege);
        Put(key, value);
    }

    public void Push(RulerAttributes before)
    {
        if (All.ChangesSince(before.All, gone => new UserAttr { Key = (uint)gone }) is { } changes)
            Player.Push(MessageId.CSUpdateUserAttrsForCli, new SCUpdateUserAttrsForCliAck { Attrs = new UserAttrs { Attr = { changes } } });
    }

    /// <summary>
    /// Resets daily numbers to 0 when a new day begins, weekly numbers when a new week begins, and monthly numbers when a new month begins.
    /// </summary>
    [Hears(Order = int.MinValue)]
    private static void BeginAnew(Player player, NewDay news)
    {
        foreach (var attribute in player.Get<RulerAttributes>().All.Where(attribute => HasEnded(attribute.Key, news)))
            attribute.Value = 0;
    }

    private static bool IsClientKey(uint key) => Array.Exists(clientKeys, block => block.First <= key && key <= block.Last);

    private static bool HasEnded(uint key, NewDay news) => key switch
    {
        >= USER_ATTR.SVR_DAY_START_KEY and <= USER_ATTR.PM_DAY_END_KEY => true,
        >= USER_ATTR.SVR_WEEK_START_KEY and <= USER_ATTR.PM_WEEK_END_KEY => news.IsNewWeek,
        >= USER_ATTR.SVR_MONTH_START_KEY and <= USER_ATTR.PM_MONTH_END_KEY => news.IsNewMonth,
        _ => false,
    };

    private void Put(uint key, uint value) => (All.Find(key) ?? All.Add(new UserAttr { Key = key })).Value = value;
}
