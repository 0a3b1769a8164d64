using System.Globalization;

namespace Hufu.LocalServer.World;

/// <summary>One effect of the design data with its size.</summary>
/// <param name="SoldierKind">The soldiers that it is for; below 0 for all.</param>
/// <param name="Percent">A fraction: 0.1 is ten per cent.</param>
internal readonly record struct Effect(int Id, int SoldierKind, float Percent, float Addition)
{
    /// <summary>Reads "effect:soldier kind:percentage:amount", or the shorter form of fates, which are for all soldiers.</summary>
    public static Effect Parse(string text) => Array.ConvertAll(text.Split(':'), Number) switch
    {
        [var id, var percent, var addition] => new((int)id, -1, percent, addition),
        [var id, var kind, var percent, var addition, ..] => new((int)id, (int)kind, percent, addition),
        _ => default,
    };

    private static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
