using System.Globalization;
using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>A list of banquets that the player has already seen. It is stored on this machine.</summary>
internal sealed class BanquetMemory(string name)
{
    /// <summary>Banquets that the player has already entered, so that the guests' arrival isn't shown again.</summary>
    public static BanquetMemory Entered { get; } = new("_BanquetEnterInfo");

    /// <summary>
    /// Banquets that the player got for reaching a new rank, and has already seen in the list of banquets. These banquets no longer cause a red dot
    /// on the banquet button.
    /// </summary>
    public static BanquetMemory Listed { get; } = new("_BanquetInfo");

    private string Key => Player.PlayerId.ToString(CultureInfo.InvariantCulture) + name;

    public bool Has(ulong uid) => Preferences.GetText(Key).Split(';').Contains(uid.ToString(CultureInfo.InvariantCulture));

    /// <summary>Adds a banquet. Returns false if it is already in the list.</summary>
    public bool Add(ulong uid)
    {
        if (Has(uid))
            return false;

        // The text contains the ids of the banquets, each followed by a semicolon. The class UITipsBanquet expects the same format.
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{Preferences.GetText(Key)}{uid};"));
        return true;
    }
}
