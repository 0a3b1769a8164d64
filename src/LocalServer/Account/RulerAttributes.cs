using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>A ruler's numbered counters. Those whose keys lie in the blocks of a day, a week or a month begin anew when that turns.</summary>
internal sealed class RulerAttributes : RulerPart, IPushed<RulerAttributes>
{
    public Ledger<UserAttr> All { get; } = new(attribute => attribute.Key);

    public int Order => RecordOrder.Attributes;

    public override void Begin() => Set(USER_ATTR.SVR_FOREVER_RESOURCES_SOLDIER_LEVEL, 1);

    public void Set(uint key, uint value) => (All.Find(key) ?? All.Add(new UserAttr { Key = key })).Value = value;

    public void Push(RulerAttributes before)
    {
        if (All.ChangesSince(before.All, gone => new UserAttr { Key = (uint)gone }) is { } changes)
            Player.Push(MessageId.CSUpdateUserAttrsForCli, new SCUpdateUserAttrsForCliAck { Attrs = new UserAttrs { Attr = { changes } } });
    }

    /// <summary>They stay, at 0, so that a client that comes back after a broken link hears of it too.</summary>
    [Hears(Order = int.MinValue)]
    private static void BeginAnew(Player player, NewDay news)
    {
        foreach (var attribute in player.Get<RulerAttributes>().All.Where(attribute => HasEnded(attribute.Key, news)))
            attribute.Value = 0;
    }

    private static bool HasEnded(uint key, NewDay news) => key switch
    {
        >= USER_ATTR.SVR_DAY_START_KEY and <= USER_ATTR.PM_DAY_END_KEY => true,
        >= USER_ATTR.SVR_WEEK_START_KEY and <= USER_ATTR.PM_WEEK_END_KEY => news.IsNewWeek,
        >= USER_ATTR.SVR_MONTH_START_KEY and <= USER_ATTR.PM_MONTH_END_KEY => news.IsNewMonth,
        _ => false,
    };
}
