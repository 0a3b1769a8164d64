using System.Globalization;
using System.Text;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Account;

/// <summary>Checks, assigns and generates the names of players.</summary>
internal static class Naming
{
    /// <summary>Maximum length of a Latin name. Chinese names must be shorter.</summary>
    private const int MostLatin = 8;

    private const int MostChinese = 4;

    /// <summary>
    /// Invisible characters that Unicode counts as letters, marks or symbols. They are listed here because their Unicode category doesn't show that
    /// they are invisible.
    /// </summary>
    private const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u2800\u3164\uFFA0";

    public static void Name(Player player, string name)
    {
        Refusal.Unless(HasFitLength(player.Realm, name) && name.All(IsFit) && !IsBad(player.Realm, name), ErrorCode.IllegalName);
        Refusal.Unless(!IsTaken(player.Realm, name, player), ErrorCode.HaveUserName);
        Bestow(player, name);
    }

    /// <summary>
    /// Gives the player a name without checking it, and frees their old name. If another player already has the new name, both players then have it.
    /// </summary>
    public static void Bestow(Player player, string name)
    {
        if (Claim(player.Realm, player.Name) is var old && old.Bearer == player)
            old.Bearer = null;
        Claim(player.Realm, name).Bearer ??= player;
        player.Record.FirstName = "";
        player.Record.SecondName = "";
        player.Record.LastName = name;
    }

    /// <summary>
    /// Returns a random name that no player has yet. If no such name is found after many tries, returns a name like "Ruler1234". Another player may
    /// already have that name.
    /// </summary>
    public static string Invent(Realm realm)
    {
        var first = realm.Tables.Get<PlayerNameFirstTable>();
        var second = realm.Tables.Get<PlayerNameSecondTable>();
        var last = realm.Tables.Get<PlayerNameLastTable>();
        for (var tries = 0; tries < 100 && first.NumRows > 0 && second.NumRows > 0 && last.NumRows > 0; tries++)
        {
            var family = realm.Text(first.row(realm.Chance.Next(first.NumRows)).Name);
            var given = realm.Text(last.row(realm.Chance.Next(last.NumRows)).Name);
            if (realm.Language == Language.Chinese)
                given = realm.Text(second.row(realm.Chance.Next(second.NumRows)).Name) + given;
            var name = realm.Say(CultureInfo.InvariantCulture.TextInfo.ToTitleCase((given + family).ToLowerInvariant()), family + given);
            if (HasFitLength(realm, family + given) && !IsTaken(realm, name))
                return name;
        }
        return $"{realm.Say("Ruler", "君主")}{realm.NextId() % 1_000_000}";
    }

    /// <summary>Whether a text contains an offensive word or invisible characters.</summary>
    public static bool IsBad(Realm realm, string text) =>
        text.EnumerateRunes().Any(IsHidden)
        || realm.Tables.Get<BadWordsChsWordsTable>().some(row => IsIn(text, row.Word))
        || realm.Tables.Get<BadWordsEnglishWordsTable>().some(row => IsIn(text, row.Word));

    /// <summary>
    /// Whether a character is invisible or changes the text direction. Such characters could make two different names look the same.
    /// </summary>
    private static bool IsHidden(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        || letter.Value is >= 0xFE00 and <= 0xFE0F or >= 0xE0000 and <= 0xE0FFF
        || Blanks.Contains(letter.ToString());

    private static bool IsIn(string text, string word) => word.Length > 0 && text.Contains(word, StringComparison.OrdinalIgnoreCase);

    private static bool HasFitLength(Realm realm, string name) =>
        name.Length > 0 && name.Length <= (realm.Language == Language.Chinese ? MostChinese : MostLatin);

    private static bool IsFit(char letter) => !char.IsWhiteSpace(letter) && !char.IsControl(letter) && letter is not ('[' or ']' or '|');

    private static bool IsTaken(Realm realm, string name, Player? except = null) =>
        Claim(realm, name).Bearer is { } bearer && bearer != except;

    private static NameClaim Claim(Realm realm, string name) => realm.Get<NameClaim>(name.ToUpperInvariant());
}
