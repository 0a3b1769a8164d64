using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Account;

/// <summary>Decides what a ruler may be called.</summary>
internal static class Naming
{
    private const int MaxLength = 12;

    public static void Name(Player player, string name)
    {
        Refusal.Unless(name.Length is > 0 and <= MaxLength && name.All(IsFit) && !IsBad(player.Realm, name), ErrorCode.IllegalName);
        Refusal.Unless(!IsTaken(player.Realm, name, player), ErrorCode.HaveUserName);
        (player.Record.FirstName, player.Record.SecondName, player.Record.LastName) = ("", "", name);
    }

    /// <summary>A name that nobody has, made like those that players draw.</summary>
    public static string Invent(Realm realm)
    {
        var (first, last) = (realm.Tables.Get<PlayerNameFirstTable>(), realm.Tables.Get<PlayerNameLastTable>());
        for (var tries = 0; tries < 100 && first.NumRows > 0 && last.NumRows > 0; tries++)
        {
            var name = first.row(realm.Chance.Next(first.NumRows)).Name + last.row(realm.Chance.Next(last.NumRows)).Name;
            if (!IsTaken(realm, name))
                return name;
        }
        return $"{realm.Say("Ruler", "主公")}{realm.NextId() % 1_000_000}";
    }

    /// <summary>True for a text with a word that nobody wants to read.</summary>
    public static bool IsBad(Realm realm, string text) =>
        realm.Tables.Get<BadWordsChsWordsTable>().some(row => row.Word.Length > 0 && text.Contains(row.Word, StringComparison.OrdinalIgnoreCase));

    private static bool IsFit(char letter) => !char.IsWhiteSpace(letter) && !char.IsControl(letter) && letter is not ('[' or ']' or '|');

    private static bool IsTaken(Realm realm, string name, Player? except = null) =>
        realm.Players.Values.Any(player => player != except && player.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
