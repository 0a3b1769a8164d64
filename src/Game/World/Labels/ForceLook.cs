using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>How a country is shown on the map.</summary>
public static class ForceLook
{
    /// <summary>Its seal, which bears its short name; that of the free for a country that the tables don't know.</summary>
    public static string Seal(int force) => $"Force{ForceForceTable.Instance.findById(force)?.ID ?? 0}";
}
