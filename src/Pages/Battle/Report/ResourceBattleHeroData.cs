using System.Text;

namespace Hufu.Pages.Battle;

/// <summary>One hero in the account of a battle against the guard of some resources. All numbers but the damage count soldiers.</summary>
/// <param name="CurrentSoldier">Those that he led into the battle.</param>
/// <param name="Skills">What he has cast.</param>
public sealed record ResourceBattleHeroData(
    int Id, int Level, int StarLevel, int LeftSoldier, int CurrentSoldier, int MaxSoldier, float TotalDamage, float TotalHeal, int Power,
    IEnumerable<(int Id, int Level)> Skills)
{
    /// <summary>The account as the server keeps it: the own side, then the enemy's.</summary>
    public static string Describe(IReadOnlyList<ResourceBattleHeroData> own, IReadOnlyList<ResourceBattleHeroData> enemies) =>
        Block(own, LossOf(enemies)) + Block(enemies, LossOf(own));

    private static int LossOf(IEnumerable<ResourceBattleHeroData> side) => side.Sum(static hero => hero.CurrentSoldier - hero.LeftSoldier);

    /// <summary>The heroes share the other side's dead by the damage that they did; the last one takes what is left over.</summary>
    private static string Block(IReadOnlyList<ResourceBattleHeroData> side, int slain)
    {
        var text = new StringBuilder("#");
        var damage = side.Sum(static hero => hero.TotalDamage);
        var left = slain;
        foreach (var (index, hero) in side.Index())
        {
            var share = damage > 0 ? (int)(hero.TotalDamage / damage * slain) : 0;
            if (index == side.Count - 1)
                share = left;
            left -= share;
            text.AppendJoin(
                '|', hero.Id, hero.Level, hero.StarLevel, hero.LeftSoldier, hero.CurrentSoldier, hero.MaxSoldier, share, (int)hero.TotalHeal, hero.Power);
            text.Append('|').AppendJoin("", hero.Skills.Select(static skill => $"{skill.Id}-{skill.Level},")).Append("|;");
        }

        return text.ToString();
    }
}
