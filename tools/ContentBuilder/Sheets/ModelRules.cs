/*
 * Turns a row of the model list into the bytes of a model file. Make takes the first word as the
 * kind of model and looks for it among the still models in the table; any other name goes to
 * Moving, which returns a build function and its motions. Both ways read the remaining words in a
 * fixed order, use defaults for missing ones and report words left over as a fault.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Sheets;

/// <summary>Creates models from the rules in content/art/models.tsv.</summary>
public static class ModelRules
{
    /// <summary>
    /// The position of a name here is the index into CampHouses.All, so both must have the same
    /// order: "farm" gives 2 and picks the third house.
    /// </summary>
    private static readonly string[] campHouses =
        ["base", "market", "farm", "barracks", "armoury", "wood", "stone", "iron", "altar", "trade"];

    /// <summary>The functions that build models without animation. The key is the kind of model, as written in content/art/models.tsv.</summary>
    private static readonly Dictionary<string, Action<Solid, Words>> things = new()
    {
        ["city"] = (solid, words) => Houses.City(solid, (int)words.Number(1), words.Color("free")),
        ["camp"] = (solid, words) => CampHouses.All[Camp(words)](solid, words.Color("cinnabar")),
        ["site"] = (solid, words) => Wayside.Site(solid, CampHouses.All[Camp(words)], (int)words.Number(1)),
        ["hermitage"] = (solid, _) => Wayside.Hermitage(solid),
        ["ruin"] = (solid, _) => Wayside.Ruin(solid),
        ["boat"] = (solid, words) => Wayside.Boat(solid, words.Color("ochre")),
        ["bivouac"] = (solid, words) => Wayside.Bivouac(solid, words.Color("azurite")),
        ["tent"] = (solid, words) => CampHouses.Tent(solid, words.Color("cinnabar")),
        ["banner"] = (solid, words) => Houses.Banner(solid, 0, 0, words.Number(8), words.Color("cinnabar")),
        ["bridge"] = (solid, words) => Houses.Bridge(solid, words.Number(25), 5),
        ["boulder"] = (solid, words) => Props.Boulder(solid, (int)words.Number(1), words.Number(10)),
        ["mountain"] = (solid, words) => Props.Mountain(solid, words.Number(18)),
        ["trees"] = (solid, words) => Props.Wood(solid, (int)words.Number(7), words.Number(20)),
        ["stakes"] = (solid, words) => Props.Stakes(solid, words.Number(24), words.Number(3)),
        ["wall"] = (solid, words) => Props.Wall(solid, words.Number(24), words.Next("") == "gate"),
        ["tower"] = (solid, words) => Props.Tower(solid, words.Color("cinnabar")),
        ["catapult"] = (solid, words) => Props.Catapult(solid, words.Color("cinnabar")),
        ["well"] = (solid, _) => Props.Well(solid),
        ["hexagon"] = (solid, words) => Props.Hexagon(solid, words.Number(24)),
        ["arrow"] = (solid, words) => Props.Arrow(solid, words.Number(2), words.Color("cinnabar")),
    };

    public static byte[] Make(Row row)
    {
        var (name, words) = Begin(row);
        if (things.TryGetValue(name, out var thing))
        {
            var solid = new Solid();
            // Thing serves as both the near and the far version, so it has to give the same result
            // each time it runs.
            solid.Build(near: Thing, far: Thing);
            solid.Sort();
            return ModelFile.Write(solid);

            void Thing()
            {
                // Reading uses up the words, so each run needs a new reader. With the one from
                // above, a second run would find the words gone and build the model from defaults.
                var (_, rest) = Begin(row);
                // The size is read before the builder sees any words, so it must come right after
                // the name, as in "city size=2 3 free". In "city 3 size=2 free", the builder would
                // take "size=2" for a colour and report a fault.
                using (solid.At(0, 0, 0, 0, rest.Number("size", 1)))
                    thing(solid, rest);
                rest.End();
            }
        }
        // Moving reads its words at once and not inside the function it returns. That is why End
        // can check for leftovers here, before anything is built.
        var (build, motions) = Moving(name, words);
        words.End();
        return ModelFile.Write(build, motions);
    }

    /// <summary>Creates the head of a hero for battles. The game puts it onto the hero's body.</summary>
    public static byte[] MakeHead(Person person) => ModelFile.Write((solid, _, _) => Champions.Head(solid, person.Look, Palette.OwnCamp), Motion.Rest);

    private static (string Name, Words More) Begin(Row row)
    {
        var words = new Words(row.Value, row.File, row.Line);
        return (words.Next(), words);
    }

    /// <summary>
    /// Each case stores its words in variables that the returned function captures, so the function
    /// can run for many moves and phases without reading again. All cases share one scope, so their
    /// variables need different names. The order of the reads is the order of the words in the
    /// rule.
    /// </summary>
    private static (Action<Solid, Move, float> Build, Motion[] Motions) Moving(string name, Words words)
    {
        switch (name)
        {
            case "rider":
                var weapon = words.One(Weapon.Spear);
                var cloth = words.Color("cinnabar");
                var coat = words.Color("ochre");
                return ((solid, move, phase) => Champions.Build(solid, weapon, cloth, coat, move, phase), Motion.Hero);
            case "leader":
                var borne = words.One(Weapon.Spear);
                var robe = words.Color("gold");
                var steed = words.Color("ochre");
                return ((solid, move, phase) => Champions.Build(solid, borne, robe, steed, move, phase, Palette.OwnCamp), Motion.Leader);
            case "elephant":
                var saddle = words.Color("cinnabar");
                return ((solid, move, phase) => Champions.OnElephant(solid, saddle, Palette.OwnCamp, move, phase), Motion.Leader);
            case "soldier":
                var kind = words.One(Troop.Infantry);
                var camp = words.Color("azurite");
                return ((solid, move, phase) => Soldiers.Build(solid, kind, camp, move, phase), Motion.Hero);
            case "band":
                var troop = words.One(Troop.Infantry);
                var color = words.Color("azurite");
                var men = (int)words.Number(5);
                // A plain number in fourth place after the name, as in "band infantry azurite 5
                // 1.2". The form "size=1.2" only works for the still models.
                var size = words.Number(1);
                return ((solid, move, phase) =>
                {
                    // Ends with each call of the function, so the scale applies to one build and
                    // doesn't carry over to the next.
                    using var whole = solid.At(0, 0, 0, 0, size);
                    Props.Band(solid, troop, color, men, move, phase);
                }, Motion.Traveller);
            case "assault":
                var attackers = words.Color("azurite");
                // Any word other than "met" counts as no, without a fault.
                var defenders = words.Next("") == "met";
                return ((solid, _, phase) => Wayside.Assault(solid, attackers, defenders, phase), Motion.Fighter);
            case "cart":
                var load = words.Color("ochre");
                return ((solid, move, phase) => Props.Cart(solid, load, move, phase), Motion.Traveller);
            case "barrow":
                var coatColor = words.Color("malachite");
                return ((solid, move, phase) => Props.Barrow(solid, coatColor, move, phase), Motion.Traveller);
            default:
                throw words.Fault($"there is no model '{name}'");
        }
    }

    private static int Camp(Words words)
    {
        var name = words.Next();
        // IndexOf compares exactly, so "Farm" is a fault, and the message lists the valid names.
        var number = Array.IndexOf(campHouses, name);
        return number >= 0 ? number : throw words.Fault($"'{name}' is none of {string.Join(", ", campHouses)}");
    }
}
