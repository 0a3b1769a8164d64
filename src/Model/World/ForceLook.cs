using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The names, colors and seals of the countries.</summary>
public static class ForceLook
{
    private static readonly Color free = Color.Parse("A9ACA2");

    /// <summary>Returns the name of the picture of a country's seal. If the country is unknown, returns the seal of free cities.</summary>
    public static string Seal(int force) => $"Force{ForceForceTable.Instance.findById(force)?.ID ?? 0}";

    public static string Name(int force) => Util._T(ForceForceTable.Instance.findById(force)?.Name ?? "LOC_FORCE_NAME_FREE");

    /// <summary>Returns the color of a country. In the table it is written as markup, like "[RRGGBB]".</summary>
    public static Color Tint(int force) => ForceForceTable.Instance.findById(force) is { } row ? Color.Parse(row.Color.AsSpan(1, 6)) : free;

    public static bool IsCapital(int force, int city) => ForceForceTable.Instance.findById(force)?.Capital == city;
}
