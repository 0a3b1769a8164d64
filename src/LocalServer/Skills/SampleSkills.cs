using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;

namespace Hufu.LocalServer.Skills;

/// <summary>Gives pages of skill books to the sample player, who is used in tests and screenshots.</summary>
internal static class SampleSkills
{
    /// <summary>
    /// The skills for which the sample player gets book pages, and the number of pages. For some skills there are enough pages to make a book, for
    /// others there aren't.
    /// </summary>
    private static readonly (uint Skill, uint Number)[] pages = [(1001, 24), (1006, 21), (1052, 10), (1008, 7), (1035, 12), (2001, 9)];

    [Hears]
    private static void GivePages(Player player, SampleRuler sample)
    {
        foreach (var (skill, number) in pages)
            player.Get<SkillPages>().Add(skill, number);
    }
}
