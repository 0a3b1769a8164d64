using System.Globalization;

namespace Hufu.LocalServer.World;

/// <summary>An effect from the design tables with its strength.</summary>
/// <param name="Id">The effect's id.</param>
/// <param name="SoldierKind">The soldier type that it applies to; negative for all.</param>
/// <param name="Percent">Relative increase as a fraction: 0.1 is 10%.</param>
/// <param name="Addition">Absolute increase.</param>
internal readonly record struct Effect(int Id, int SoldierKind, float Percent, float Addition)
{
    /// <summary>
    /// Parses "effect:soldier type:percentage:amount", or the shorter form "effect:percentage:amount", which applies to all soldiers.
    /// </summary>
    public static Effect Parse(string text) => Array.ConvertAll(text.Split(':'), Number) switch
    {
        [var id, var percent, var addition] => new((int)id, -1, percent, addition),
        [var id, var kind, var percent, var addition, ..] => new((int)id, (int)kind, percent, addition),
        _ => default,
    };

    private static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
