/*
 * Keeps the features in a list in memory and writes it to the preferences after each change, under
 * a key that contains the player's id. The public methods call Load first, which reads the
 * preferences only once per object, so Player.PlayerId must be set before the first call.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>List of the unlocked features that the player hasn't used yet. It is stored on this device.</summary>
public sealed class UITipsFunction
{
    private readonly List<FunctionType> functions = [];
    private bool isLoaded;

    private static string Key => $"FuncOpen{Player.PlayerId.ToString(CultureInfo.InvariantCulture)}";

    public void Add(FunctionType type)
    {
        Load();
        if (functions.Contains(type))
            return;
        functions.Add(type);
        Save();
    }

    public void Remove(FunctionType type)
    {
        Load();
        if (functions.Remove(type))
            Save();
    }

    public bool Contains(FunctionType type)
    {
        Load();
        return functions.Contains(type);
    }

    private void Load()
    {
        if (isLoaded)
            return;
        isLoaded = true;
        foreach (var piece in Preferences.GetText(Key).Split(';'))
        {
            // If nothing is stored, splitting an empty text gives one empty piece, which fails to
            // parse and is skipped.
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var function))
                functions.Add((FunctionType)function);
        }
    }

    private void Save() =>
        Preferences.Set(Key, string.Join(';', functions.Select(static function => ((int)function).ToString(CultureInfo.InvariantCulture))));
}
