/*
 * Combines the player's progress in a technology with the row of GuildTechTable for the next
 * level. From both, it derives the technology's state and the conditions for studying on. The
 * order of the conditions matters: State reads the first one as the guild level, and
 * GuildTechSkillInfo puts each into the slot with the same index.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Guild;

/// <summary>A technology with the conditions for its next level.</summary>
public sealed record GuildTechSkillInfoWrapper(GuildTechSkillWrapper Data, IReadOnlyList<GuildTechConditionWrapper> ConditionList)
{
    /// <summary>The ids of all technologies, in the order in which they are listed.</summary>
    public static IEnumerable<int> All => GuildTechTable.Instance.filter(static row => row.Level == 1).Select(static row => row.ID);

    public static GuildTechSkillInfoWrapper Of(int id)
    {
        var studied = Player.LGData.TechUserBuffDict.GetValueOrDefault(id);
        var level = studied?.Lv ?? 0;
        var left = studied?.Left ?? 0;
        // Without a row for the next level, the technology counts as finished and has no
        // conditions.
        var next = GuildTechTable.Instance.findByIDAndLevel(id, level + 1);
        if (next == null)
            return new GuildTechSkillInfoWrapper(new GuildTechSkillWrapper(id, GuildTechSkillState.MaxLevel, level), []);
        // The list must be filled before State runs, because State reads its first element.
        var conditions = ConditionsOf(next).ToList();
        return new GuildTechSkillInfoWrapper(new GuildTechSkillWrapper(id, State(), level, left), conditions);

        GuildTechSkillState State()
        {
            if (next.IsOpen == 0)
                return GuildTechSkillState.NotOpen;
            if (left > 0)
                return GuildTechSkillState.Upgrading;
            // Only an unstudied technology can be locked. At level 2 with too low a guild level,
            // it stays Normal, and the unmet condition disables the study button.
            return level == 0 && !conditions[0].Achieve ? GuildTechSkillState.Locked : GuildTechSkillState.Normal;
        }
    }

    private static IEnumerable<GuildTechConditionWrapper> ConditionsOf(GuildTechData next)
    {
        // The highest number counts: "3" and "5" need level 5. An empty list gives 0.
        var needed = next.Condition.Select(int.Parse).DefaultIfEmpty().Max();
        yield return new(GuildTechConditionWrapper.GuildLevel, Util.Fill("LOC_GUILD_TECH_NEEDS_LEVEL", needed), Player.LGData.LegionGuildInfo.legionLevel >= needed);
        // The technology's own study doesn't count here, as State reports it as Upgrading.
        yield return new(GuildTechConditionWrapper.OneAtATime, Util._T("LOC_GUILD_TECH_ONE_AT_A_TIME"), !Player.LGData.TechUserBuffDict.Any(other => other.Key != next.ID && other.Value.Left > 0));
        var price = next.CountDown * next.OneSecCost;
        yield return new(GuildTechConditionWrapper.Coins, Util.Fill("LOC_GUILD_TECH_COSTS", price), Player.NormalMoney >= price);
    }
}
