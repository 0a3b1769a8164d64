using Hufu.LocalServer.Account;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Sieges;

/// <summary>Creates the field of a war between cities, with all troops that are led by the computer.</summary>
internal static class Muster
{
    /// <summary>Each computer-led troop is randomly stronger or weaker than usual, by up to this fraction.</summary>
    private const double Spread = 0.25;

    private const uint LevelOfGenerals = 30;

    /// <summary>
    /// Class ids of the heroes Dong Zhuo and Zhang Jiao. The game's prologue tells of their deaths. In a war between cities, the computer therefore
    /// only uses them if an army has too few other heroes to choose from.
    /// </summary>
    private static readonly int[] fallen = [27, 30];

    private static readonly Duty[] attackers = [Duty.Storm, Duty.Storm, Duty.Storm, Duty.Forage, Duty.Storm, Duty.Storm, Duty.Haul];
    private static readonly Duty[] defenders = [Duty.Guard, Duty.Guard, Duty.Guard, Duty.Guard, Duty.Guard, Duty.Forage];

    public static Field For(Realm realm, WorldWarInfo war)
    {
        var field = new Field
        {
            Realm = realm,
            Scene = SiegeRules.Of(realm.Tables).War(war.Type)!.SceneID,
            Armies =
            [
                new Army { CityLevel = realm.Land.City(war.City1)!.Level, Provisions = (int)war.City1Provisions, Soldiers = (int)war.City1Reserver },
                new Army { CityLevel = war.City2Level, Provisions = (int)war.City2Provisions, Soldiers = (int)war.City2Reserver },
            ],
        };
        foreach (var block in field.Map.Blocks.Where(block => block.BuildingType != 0))
            field.Build(block.ID, (WorldWarSceneBuildingType)block.BuildingType, (Side)block.Force);
        Raise(field, Side.Attacker, war.Force1, attackers);
        Raise(field, Side.Defender, war.Force2, defenders);
        return field;
    }

    /// <summary>Returns the index of a player among the fighters. Adds the player if necessary.</summary>
    public static int Enrol(this Field field, Player ruler, Side side)
    {
        if (field.Fighters.FindIndex(fighter => fighter.UserId == ruler.Id) is >= 0 and var known)
            return known;
        field.Fighters.Add(new Fighter
        {
            UserId = ruler.Id,
            Name = ruler.Name,
            Level = ruler.Record.Level,
            Title = ruler.Record.Title,
            Guild = field.Realm.Get<GuildRoll>().NameOf(ruler.Record.GuildId),
            Side = side,
        });
        return field.Fighters.Count - 1;
    }

    /// <summary>
    /// Returns the index of a general in the list of fighters, and adds the general if necessary. Generals are heroes who command troops without
    /// belonging to a player. A general can command several troops.
    /// </summary>
    public static int Enrol(this Field field, string general, uint level, Side side)
    {
        if (field.Fighters.FindIndex(fighter => fighter.UserId == 0 && fighter.Side == side && fighter.Name == general) is >= 0 and var known)
            return known;
        field.Fighters.Add(new Fighter { Name = general, Level = level, Title = 1, Side = side });
        return field.Fighters.Count - 1;
    }

    /// <summary>Creates one computer-led troop for each of the given duties.</summary>
    private static void Raise(Field field, Side side, uint country, Duty[] duties)
    {
        var realm = field.Realm;
        var rulers = realm.Rulers.Computers.Where(ruler => ruler.Record.Force == country && ruler.Heroes.Count > 0).ToArray();
        var taken = HeroesOfPlayers(realm);
        var generals = Generals(realm, country, taken);
        var present = new HashSet<int>();
        foreach (var (index, duty) in duties.Index())
        {
            var ruler = rulers.Length > 0 ? rulers[index % rulers.Length] : null;
            var ownHero = ruler == null ? null : Loyal(ruler, [.. taken, .. present]);
            var card = ownHero ?? generals.FirstOrDefault(general => !present.Contains(general.Class)) ?? generals[index % generals.Length];
            present.Add(card.Class);
            var strength = (int)(field.Par * (1 + Spread * (2 * realm.Chance.NextDouble() - 1)));
            field.Enlist(new Agent
            {
                Lord = ruler == null ? field.Enrol(realm.Text(card.Name1), LevelOfGenerals, side) : field.Enrol(ruler, side),
                Side = side,
                Duty = duty,
                Kind = card.SoldierType,
                Hero = (uint)card.ID,
                Soldiers = strength,
                FullStrength = strength,
            });
        }
    }

    /// <summary>
    /// Returns the class ids of all heroes that online players own. In a siege, the computer uses other heroes if possible, so that players don't
    /// meet copies of their own heroes.
    /// </summary>
    private static HashSet<int> HeroesOfPlayers(Realm realm) =>
        [.. realm.Rulers.Present.Where(ruler => !ruler.IsComputer).SelectMany(ruler => ruler.Heroes.Select(hero => Recruiting.Card(ruler, hero).Class))];

    /// <summary>
    /// Picks one of the player's heroes at random. The hero must serve the player's country and must not be in <paramref name="taken"/>. Returns null
    /// if there is no such hero.
    /// </summary>
    private static HeroHeroData? Loyal(Player ruler, HashSet<int> taken)
    {
        var cards = ruler.Heroes.Select(hero => Recruiting.Card(ruler, hero))
            .Where(card => Serves(ruler.Realm, card, ruler.Record.Force) && !taken.Contains(card.Class)).ToArray();
        return cards.Length == 0 ? null : cards[ruler.Realm.Chance.Next(cards.Length)];
    }

    /// <summary>Returns heroes who can lead a country's troops. If the country's lord is one of them, the lord comes first.</summary>
    private static HeroHeroData[] Generals(Realm realm, uint country, HashSet<int> taken)
    {
        var cards = realm.Tables.Get<HeroHeroTable>().filter(card => card.Use).DistinctBy(card => card.Class).ToArray();
        realm.Chance.Shuffle(cards);

        // Use only heroes of this country. If there are too few of them for the siege's duels, use heroes of all countries.
        if (Array.FindAll(cards, card => Serves(realm, card, country)) is { Length: >= SiegeDuels.Count } serving)
            cards = serving;

        // Only use heroes that no online player has, if there are enough of them. Players then don't meet copies of their own heroes.
        if (Array.FindAll(cards, card => !taken.Contains(card.Class)) is { Length: >= SiegeDuels.Count } others)
            cards = others;

        var lord = realm.Tables.Get<ForceForceTable>().findById((int)country)?.Leader;
        return [.. cards.OrderByDescending(card => card.Class == lord)];
    }

    private static bool Serves(Realm realm, HeroHeroData card, uint country)
    {
        if (fallen.Contains(card.Class))
            return false;
        var home = (uint)(realm.Tables.Get<HeroHeroClassTable>().findById(card.Class)?.Force ?? 0);

        // Heroes only fight for their own country. Independent heroes only fight for independent cities.
        return home == country || (!IsCountry(realm, home) && !IsCountry(realm, country));
    }

    private static bool IsCountry(Realm realm, uint force) => realm.Tables.Get<ForceForceTable>().findById((int)force) is { CanChoose: true };
}
