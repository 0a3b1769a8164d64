namespace Hufu.BattleView;

/// <summary>From which distances on figures of baked meshes move less smoothly.</summary>
public static class BattleSettings
{
    /// <summary>Nearer than this they show every new frame; beyond it every other.</summary>
    public static float SoldierHalfUpdateDistance { get; set; } = 400;

    /// <summary>Beyond this they show every third frame.</summary>
    public static float SoldierOneThirdUpdateDistance { get; set; } = 600;

    /// <summary>Beyond this they stand still.</summary>
    public static float SoldierNoUpdateDistance { get; set; } = 800;
}
