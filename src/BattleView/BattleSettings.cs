namespace Hufu.BattleView;

/// <summary>Determines how often figures that consist of baked meshes are animated, depending on their distance from the camera.</summary>
public static class BattleSettings
{
    /// <summary>Up to this distance, figures are animated in every frame. Beyond it, they are animated in every second frame.</summary>
    public static float SoldierHalfUpdateDistance { get; set; } = 400;

    /// <summary>Beyond this distance, figures are animated in every third frame.</summary>
    public static float SoldierOneThirdUpdateDistance { get; set; } = 600;

    /// <summary>Beyond this distance, figures aren't animated at all.</summary>
    public static float SoldierNoUpdateDistance { get; set; } = 800;
}
