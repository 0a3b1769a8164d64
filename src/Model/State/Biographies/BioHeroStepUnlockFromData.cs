using System.Globalization;

namespace Hufu.Game.State;

/// <summary>A branch of a chapter that the player must finish to unlock another chapter.</summary>
public readonly record struct BioHeroStepUnlockFromData(int Step, int Branch)
{
    /// <summary>Parses a table cell like "3.1": chapter 3, branch 1. Without a branch it means the main branch.</summary>
    public static BioHeroStepUnlockFromData Parse(string text)
    {
        var parts = text.Split('.');
        return new BioHeroStepUnlockFromData(Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0);
    }

    private static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
