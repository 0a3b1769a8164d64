namespace Hufu.Engine;

/// <summary>How much the machine is asked to do for the picture of the world.</summary>
public static class Quality
{
    /// <summary>Samples of each pixel for smooth edges: 1, 2, 4 or 8.</summary>
    public static int Samples
    {
        get => HasNoCard ? 1 : field;
        set;
    } = 4;

    /// <summary>Most lines that are drawn; a taller picture is stretched from them.</summary>
    public static int MostLines { get; set; } = int.MaxValue;

    /// <summary>Width and height of the shadow picture; 0 draws no shadows.</summary>
    public static int ShadowSize
    {
        get => HasNoCard ? Math.Min(field, 1024) : field;
        set;
    } = 2048;

    /// <summary>The processor draws for a player who watches: whatever is asked for, it stays cheap.</summary>
    public static bool HasNoCard { get; set; }

    /// <summary>How far from the camera shadows are drawn.</summary>
    public static float ShadowDistance { get; set; } = 2000;
}
