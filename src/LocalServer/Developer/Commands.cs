/*
 * Parses one console line, split at colons, into a change to the player or the realm. Run first
 * checks that the realm permits these commands, then uses the last word to choose the path: a
 * number leads to Rise, Pass or Give, and anything else can only be SkipGuide. Each handler
 * returns false if it rejects its input, and Run then answers with the help text.
 */
using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Developer;

/// <summary>
/// Runs the developer commands that players enter in the client's console. The servers must have been started with these commands enabled.
/// </summary>
internal static class Commands
{
    private const string Help = "SkipGuide, level:40, clock:HOURS, or goods like coin:5000, item:3001:2, hero:12:1";
    private const uint MostAtOnce = 1_000_000_000;
    private const uint MostHeroes = 100;

    [Answers(MessageId.CSGmCommandReq)]
    public static SCGmCommandAck Run(Player player, CSGmCommandReq request)
    {
        Refusal.Unless(player.Realm.Interference.TakesDeveloperCommands, ErrorCode.InvalidPrivilege);
        var words = request.Command.Split(':');
        // For "item:3001:2", number is 2 and the first word selects Give. NumberStyles.None
        // rejects signs and spaces, so "level:-1" gets the help text. Unlike the other commands,
        // SkipGuide must match in case.
        var isDone = uint.TryParse(words[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? words[0].ToUpperInvariant() switch
            {
                "LEVEL" => Rise(player, number),
                "CLOCK" => Pass(player, number),
                _ => Give(player, words, number),
            }
            : request.Command == "SkipGuide" && SkipGuide(player);
        return new SCGmCommandAck { Result = isDone ? "success" : Help };
    }

    private static bool SkipGuide(Player player)
    {
        GuideRows.SkipTo(player);
        return true;
    }

    private static bool Rise(Player player, uint level)
    {
        // Only levels with a row in the level table are accepted.
        if (PlayerLevelUpTableCustom.findByLevel(player.Realm.Tables.Get<PlayerLevelUpTable>(), (int)level) == null)
            return false;
        player.Record.Level = level;
        player.Record.Exp = 0;
        return true;
    }

    /// <summary>
    /// Moves the realm's clock forward. Events that were due in the skipped time happen right after the command. Clients learn the new time only when
    /// they enter the game again.
    /// </summary>
    private static bool Pass(Player player, uint hours)
    {
        // The cap is 8760 hours, so "clock:10000" skips 8760 and still reports success.
        player.Realm.Clock.Skip(TimeSpan.FromHours(Math.Min(hours, 24 * 365)));
        return true;
    }

    private static bool Give(Player player, string[] words, uint number)
    {
        // Enum.TryParse also accepts numeric text, even for undefined values, so IsDefined is
        // needed as well.
        if (words.Length is not (2 or 3) || !Enum.TryParse<AwardItemType>(words[0], ignoreCase: true, out var kind) || !Enum.IsDefined(kind))
            return false;
        // Stays 0 in the two-word form, such as "coin:5000".
        var id = 0u;
        if (words.Length == 3 && !uint.TryParse(words[1], NumberStyles.None, CultureInfo.InvariantCulture, out id))
            return false;
        if (!IsKnown(player.Realm.Tables, kind, (int)id))
            return false;
        // Larger amounts are lowered without notice: "hero:12:500" asks for 100.
        player.Give(new Award { Items = { new AwardItem { Type = (uint)kind, Id = id, Num = Math.Min(number, kind == AwardItemType.HERO ? MostHeroes : MostAtOnce) } } });
        return true;
    }

    /// <summary>
    /// Kinds without a lookup here pass with any id, including 0.
    /// </summary>
    private static bool IsKnown(TableSet tables, AwardItemType kind, int id) => kind switch
    {
        AwardItemType.HERO => HeroHeroTableCustom.findById(tables.Get<HeroHeroTable>(), id) != null,
        AwardItemType.ITEM or AwardItemType.PROPERTY_BOOK => ItemPropTableCustom.findById(tables.Get<ItemPropTable>(), id) != null,
        AwardItemType.HERO_PATCH => tables.Get<HeroSkillSkillTable>().findById(id) != null,
        AwardItemType.FRIENDSHIP or AwardItemType.GENERALSOUL or AwardItemType.ACTIVITY_HERO_PATCH => tables.Get<HeroHeroClassTable>().findById(id) != null,
        _ => true,
    };
}
