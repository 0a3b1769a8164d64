using System.Text;

namespace Hufu.Pages.Battle;

/// <summary>
/// One hero in the report of a battle against the guards of a resource point. Healing is given as a number of soldiers, damage in health points.
/// </summary>
/// <param name="CurrentSoldier">Soldiers at the start of the battle.</param>
/// <param name="Skills">The skills that the hero has cast.</param>
public sealed record ResourceBattleHeroData(
    int Id, int Level, int StarLevel, int LeftSoldier, int CurrentSoldier, int MaxSoldier, float TotalDamage, float TotalHeal, int Power,
    IEnumerable<(int Id, int Level)> Skills)
{
    /// <summary>Returns the report in the server's text format: first the player's side, then the enemy's.</summary>
    public static string Describe(IReadOnlyList<ResourceBattleHeroData> own, IReadOnlyList<ResourceBattleHeroData> enemies) =>
        Block(own, LossOf(enemies)) + Block(enemies, LossOf(own));

    private static int LossOf(IEnumerable<ResourceBattleHeroData> side) => side.Sum(static hero => hero.CurrentSoldier - hero.LeftSoldier);

    /// <summary>Returns the part of the report about the heroes of one side.</summary>
    /// <param name="slain">Number of soldiers that the other side has lost. The report divides this number among the heroes: a hero who has dealt
    /// more damage gets a larger share.</param>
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
