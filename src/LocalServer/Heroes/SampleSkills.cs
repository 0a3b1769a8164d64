/*
 * Gives a player starting pages for up to six different skills that their heroes have.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;

namespace Hufu.LocalServer.Heroes;

/// <summary>What the sample ruler has for teaching his heroes.</summary>
internal static class SampleSkills
{
    [Hears]
    private static void GivePages(Player player, SampleRuler sample)
    {
        // Add throws on a repeated key, so skills shared by heroes are merged first. Skill 10 gets
        // 2 + 3 = 5 pages.
        foreach (var skill in player.Heroes.SelectMany(hero => hero.Skills).DistinctBy(skill => skill.SkillId).Take(6))
            player.Get<SkillPages>().BySkill.Add(skill.SkillId, 2 + skill.SkillId % 7);
    }
}
