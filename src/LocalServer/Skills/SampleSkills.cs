using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;

namespace Hufu.LocalServer.Skills;

/// <summary>Gives the sample ruler items to teach skills.</summary>
internal static class SampleSkills
{
    /// <summary>Numbers of pages by skill. Some are enough to make a book, others aren't.</summary>
    private static readonly (uint Skill, uint Number)[] pages = [(1001, 24), (1006, 21), (1052, 10), (1008, 7), (1035, 12), (2001, 9)];

    [Hears]
    private static void GivePages(Player player, SampleRuler sample)
    {
        foreach (var (skill, number) in pages)
            player.Get<SkillPages>().Add(skill, number);
    }
}
