using System.Globalization;
using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>Lists of banquet ids stored on this machine, in the form "12;34;". The code for the red points reads them too.</summary>
internal sealed class BanquetMemory(string name)
{
    /// <summary>Banquets whose opening scene the player has seen.</summary>
    public static BanquetMemory Entered { get; } = new("_BanquetEnterInfo");

    /// <summary>Banquets for a new rank that the player has seen in the list.</summary>
    public static BanquetMemory Listed { get; } = new("_BanquetInfo");

    private string Key => Player.PlayerId.ToString(CultureInfo.InvariantCulture) + name;

    public bool Has(ulong uid) => Preferences.GetText(Key).Split(';').Contains(uid.ToString(CultureInfo.InvariantCulture));

    /// <summary>Adds a banquet. Returns false if it is already in the list.</summary>
    public bool Add(ulong uid)
    {
        if (Has(uid))
            return false;
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{Preferences.GetText(Key)}{uid};"));
        return true;
    }
}
