using System.Globalization;

namespace Hufu.Game.State;

/// <summary>A condition for unlocking a chapter: the player must finish a branch of another chapter.</summary>
/// <param name="Step">Number of the chapter that contains the branch.</param>
/// <param name="Branch">Number of the branch. 0 is the main branch.</param>
public readonly record struct BioHeroStepUnlockFromData(int Step, int Branch)
{
    /// <summary>
    /// Reads the numbers of a chapter and its branch from a table cell. For example, "3.1" is branch 1 of chapter 3, and "3" is the main branch of
    /// chapter 3.
    /// </summary>
    public static BioHeroStepUnlockFromData Parse(string text)
    {
        var parts = text.Split('.');
        return new BioHeroStepUnlockFromData(Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0);
    }

    private static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
