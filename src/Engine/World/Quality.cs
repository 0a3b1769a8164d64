namespace Hufu.Engine;

/// <summary>The graphics settings for the world.</summary>
public static class Quality
{
    /// <summary>Number of samples per pixel for smooth edges: 1, 2, 4 or 8.</summary>
    public static int Samples
    {
        get => HasNoCard ? 1 : field;
        set;
    } = 4;

    /// <summary>Maximum number of pixel rows that are drawn. On a larger screen the picture is scaled up.</summary>
    public static int MostLines { get; set; } = int.MaxValue;

    /// <summary>Width and height of the shadow map in pixels. 0 turns shadows off.</summary>
    public static int ShadowSize
    {
        get => HasNoCard ? Math.Min(field, 1024) : field;
        set;
    } = 2048;

    /// <summary>
    /// Whether the game's window is drawn without a graphics card. Drawing is then simplified, regardless of the other settings. Always false if the
    /// game runs without a window.
    /// </summary>
    public static bool HasNoCard { get; set; }

    /// <summary>Maximum distance from the camera at which shadows are drawn.</summary>
    public static float ShadowDistance { get; set; } = 2000;
}
