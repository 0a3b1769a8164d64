/*
 * Turns one row of text into a Person. Read takes the row's words in order: "mix", a power, a
 * number and perhaps "lady" lead to Mixture, while a power in first place leads to Features, which
 * picks the face, clothes, weapon and colours.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.People;

/// <summary>A person with a painting and a portrait icon.</summary>
public sealed record Person(string Name, Faction Power, HeroLook Look)
{
    private static readonly Dictionary<string, Faction> powers = new()
    {
        ["shu"] = Faction.Shu, ["wei"] = Faction.Wei, ["wu"] = Faction.Wu, ["lords"] = Faction.Lords,
        ["free"] = Faction.Free,
    };

    public static Person Read(Row row)
    {
        var words = new Words(row.Value, row.File, row.Line);
        var first = words.Next();
        var mixed = first == "mix";
        var power = mixed ? words.Next() : first;
        // An unknown power stops the read with an error that names the word, before a look is
        // made.
        if (!powers.TryGetValue(power, out var faction))
            throw words.Fault($"'{power}' is no power");
        var look = mixed
            ? Mixture.Of((int)words.Number(0), faction, words.Next("") == "lady")
            : Features(words);
        words.End();
        return new Person(row.Name, faction, look);
    }

    private static HeroLook Features(Words words)
    {
        var look = new HeroLook(words.One(Face.Young), words.One(Brow.Calm), words.One(Beard.None),
            words.One(Headgear.Helmet), words.One(Dress.Plate), words.One(Weapon.None))
        {
            Cloth = words.Color("cloth", Palette.Cinnabar), Trim = words.Color("trim", Palette.Lacquer),
        };
        // This needs a second step because the defaults for skin, hair, metal and plume come from
        // the look built above.
        return look with
        {
            Skin = words.Color("skin", look.Skin), Hair = words.Color("hair", look.Hair),
            Metal = words.Color("metal", look.Metal), Plume = words.Color("plume", look.Plume),
            Cover = words.One(Cover.None),
        };
    }
}
