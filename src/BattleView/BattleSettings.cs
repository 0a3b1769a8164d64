namespace Hufu.BattleView;

/// <summary>Distances beyond which figures with baked meshes are animated less smoothly.</summary>
public static class BattleSettings
{
    /// <summary>Up to this distance, figures show every frame; beyond it, every second frame.</summary>
    public static float SoldierHalfUpdateDistance { get; set; } = 400;

    /// <summary>Beyond this distance, figures show every third frame.</summary>
    public static float SoldierOneThirdUpdateDistance { get; set; } = 600;

    /// <summary>Beyond this distance, figures are not animated.</summary>
    public static float SoldierNoUpdateDistance { get; set; } = 800;
}
