using Hufu.LocalServer.Account;
using Hufu.Tables;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// Counts what a player has done, for example the quests they have finished. There are separate counts for all time, this week and today.
/// </summary>
internal sealed class Deeds : RulerPart
{
    private readonly Dictionary<GoalType, uint> ever = [];
    private readonly Dictionary<GoalType, uint> week = [];
    private readonly Dictionary<GoalType, uint> day = [];

    public uint Ever(GoalType kind) => ever.GetValueOrDefault(kind);

    public uint ThisWeek(GoalType kind) => week.GetValueOrDefault(kind);

    public uint Today(GoalType kind) => day.GetValueOrDefault(kind);

    [Hears(Order = int.MinValue)]
    private static void Count(Player player, Deed deed)
    {
        var deeds = player.Get<Deeds>();
        foreach (var sums in new[] { deeds.ever, deeds.week, deeds.day })
            sums[deed.Kind] = uint.CreateSaturating((ulong)sums.GetValueOrDefault(deed.Kind) + deed.Amount);
    }

    [Hears(Order = int.MinValue)]
    private static void BeginAnew(Player player, NewDay news)
    {
        var deeds = player.Get<Deeds>();
        deeds.day.Clear();
        if (news.IsNewWeek)
            deeds.week.Clear();
    }
}
