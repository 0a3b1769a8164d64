using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Quests;

/// <summary>Calculates what heroes achieve in the current work, and selects the best ones for it.</summary>
internal static class WorkRules
{
    public const int MAX_HERO_NUMBER = 5;

    private static readonly QuestExpressionData expression = new();

    public static float EffectOf(LocalHeroData hero)
    {
        expression.Owner = hero;
        return QuestQuestTable.Instance.findById(Player.CurrentQuestType)?.Effect(expression) ?? 0;
    }

    public static string EffectText(LocalHeroData hero) => Wording.Gain(Util._T("LOC_UI_CONSTRUCT_QUEST_EFFECT"), 0, (int)EffectOf(hero));

    /// <summary>
    /// Chooses up to five heroes for a quest. First collects heroes in the order of the player's list, until the collected heroes can finish the
    /// quest together. Then returns the best five of them. Heroes later in the list are ignored, even if they are better. If the player has several
    /// cards of the same hero, at most one of these cards is chosen.
    /// </summary>
    public static List<LocalHeroData> Gather(LocalQuestData quest, bool ignoreCD)
    {
        var team = new List<LocalHeroData>();
        float sum = quest.GetProgress();
        foreach (var hero in Player.Heroes.Where(hero => ignoreCD || hero.CdTime == 0))
        {
            if (sum >= quest.GetTarget())
                break;
            var twin = team.Find(member => member.BaseHeroData.Class == hero.BaseHeroData.Class);
            var gain = EffectOf(hero) - (twin == null ? 0 : EffectOf(twin));
            if (twin != null && (gain <= 0 || !team.Remove(twin)))
                continue;
            team.Add(hero);
            sum += gain;
        }

        return [.. team.OrderByDescending(EffectOf).Take(MAX_HERO_NUMBER)];
    }

    /// <summary>Puts the heroes into the five places of a team, and clears the remaining places.</summary>
    /// <param name="write">Called for each place, with its index and its hero. The hero is null if the place is empty.</param>
    public static void HandOver(IReadOnlyList<LocalHeroData> team, Action<int, LocalHeroData?> write)
    {
        for (var place = 0; place < MAX_HERO_NUMBER; place++)
            write(place, team.ElementAtOrDefault(place));
    }
}
