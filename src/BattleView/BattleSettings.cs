namespace Hufu.BattleView;

/// <summary>
/// Distances that determine how often a figure is animated. Figures far from the camera are animated less often. Only applies to figures with a <see
/// cref="VertexAnimMesh"/>.
/// </summary>
public static class BattleSettings
{
    /// <summary>Up to this distance, figures are animated in every frame. Beyond it, they are animated in every second frame.</summary>
    public static float SoldierHalfUpdateDistance { get; set; } = 400;

    /// <summary>Beyond this distance, figures are animated in every third frame.</summary>
    public static float SoldierOneThirdUpdateDistance { get; set; } = 600;

    /// <summary>Beyond this distance, figures aren't animated at all.</summary>
    public static float SoldierNoUpdateDistance { get; set; } = 800;
}
