using Hufu.ContentBuilder.Duels;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Checks;

/// <summary>Checks that heroes and enemies carry the same weapon in battles and duels as on their portraits.</summary>
internal static class ArmsCheck
{
    private const string Paints = "paint_paint_table";

    private static readonly string[] fighters = ["hero_hero_table", "hero_heroclass_table", "enemy_enemy_table"];

    /// <summary>For each hero model, the weapons that it can show in battles. They must include the weapon on the hero's portrait.</summary>
    private static readonly Dictionary<string, Weapon[]> figures = new()
    {
        ["HeroGlaive"] = [Weapon.Glaive],
        ["HeroHalberd"] = [Weapon.Halberd],
        ["HeroSpear"] = [Weapon.Spear],
        ["HeroSerpent"] = [Weapon.Serpent],
        ["HeroElephant"] = [Weapon.Spear],
        ["HeroAxe"] = [Weapon.Axe],
        ["HeroSword"] = [Weapon.Sword, Weapon.Twin, Weapon.None],
        ["HeroLady"] = [Weapon.None],
        ["HeroBow"] = [Weapon.Bow],
        ["HeroHuntress"] = [Weapon.Bow],
        ["HeroFan"] = [Weapon.Fan],
    };

    public static void Run(Content content)
    {
        var list = Path.Combine(content.Folder, "art", "people.tsv");
        if (!File.Exists(list) || content.Find(Paints) is not { } paints)
            return;
        var people = Row.Read(list).Select(Person.Read).ToDictionary(static person => person.Name, static person => person.Look.Weapon);
        var weapons = new Dictionary<string, Weapon>();
        for (var row = 0; row < paints.Rows; row++)
        {
            if (people.TryGetValue(paints[row, "PaintID"].Text, out var weapon))
                weapons[paints[row, "ID"].Text] = weapon;
        }

        foreach (var sheet in fighters.Select(content.Find).OfType<Sheet>())
        {
            for (var row = 0; row < sheet.Rows; row++)
            {
                if (!weapons.TryGetValue(sheet[row, "PaintID"].Text, out var weapon))
                    continue;
                Check(sheet[row, "HeroModel"], name => !figures.TryGetValue(name, out var borne) || borne.Contains(weapon));
                Check(sheet[row, "VSArmName"], name => FitsDuel(name, weapon));

                void Check(Cell cell, Func<string, bool> fits)
                {
                    if (cell.Text.Length > 0 && !fits(cell.Text))
                        content.Report(cell, $"the portrait's weapon is another: {weapon}");
                }
            }
        }
    }

    /// <summary>
    /// Returns whether a hero's weapon in duels matches the weapon on the hero's portrait. If the portrait shows no weapon, any weapon is allowed.
    /// The same is true for a bow or a fan, because duels don't have these weapons.
    /// </summary>
    /// <param name="name">Name of the weapon in duels.</param>
    /// <param name="weapon">The weapon on the portrait.</param>
    private static bool FitsDuel(string name, Weapon weapon) =>
        Blades.All.Any(blade => blade.Name == name) && (weapon is Weapon.None or Weapon.Bow or Weapon.Fan || name == "Arm" + weapon);
}
