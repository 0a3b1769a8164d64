using System.Globalization;

namespace Hufu.Game.State;

/// <summary>An ending (branch) of a chapter. The player must reach it to unlock another chapter.</summary>
public readonly record struct BioHeroStepUnlockFromData(int Step, int Branch)
{
    /// <summary>Parses a table cell like "3.1", which means branch 1 of chapter 3. A cell like "3" means the main branch.</summary>
    public static BioHeroStepUnlockFromData Parse(string text)
    {
        var parts = text.Split('.');
        return new BioHeroStepUnlockFromData(Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0);
    }

    private static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
