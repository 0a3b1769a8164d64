namespace Hufu.Engine;

/// <summary>How much the machine is asked to do for the picture of the world.</summary>
public static class Quality
{
    /// <summary>Samples of each pixel for smooth edges: 1, 2, 4 or 8.</summary>
    public static int Samples { get; set; } = 4;

    /// <summary>Width and height of the shadow picture; 0 draws no shadows.</summary>
    public static int ShadowSize { get; set; } = 2048;

    /// <summary>How far from the camera shadows are drawn.</summary>
    public static float ShadowDistance { get; set; } = 2000;
}
