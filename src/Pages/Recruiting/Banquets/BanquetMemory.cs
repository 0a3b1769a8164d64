using System.Globalization;
using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>Lists of banquets that this machine keeps for the player, written like "12;34;". The red point reads them too.</summary>
internal sealed class BanquetMemory(string name)
{
    /// <summary>Those whose opening the player has seen.</summary>
    public static BanquetMemory Entered { get; } = new("_BanquetEnterInfo");

    /// <summary>Those for a new rank that he has seen in the list.</summary>
    public static BanquetMemory Listed { get; } = new("_BanquetInfo");

    private string Key => Player.PlayerId.ToString(CultureInfo.InvariantCulture) + name;

    public bool Has(ulong uid) => Preferences.GetText(Key).Split(';').Contains(uid.ToString(CultureInfo.InvariantCulture));

    /// <summary>False when it was there already.</summary>
    public bool Add(ulong uid)
    {
        if (Has(uid))
            return false;
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{Preferences.GetText(Key)}{uid};"));
        return true;
    }
}
