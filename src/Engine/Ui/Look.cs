namespace Hufu.Engine;

/// <summary>The materials that widgets share. One material for all that look alike keeps them in one draw.</summary>
public static class Look
{
    public static Material Plain { get; } = new("ui");

    /// <summary>For what is not owned or not possible now.</summary>
    public static Material Grey { get; } = new("ui-grey");

    /// <summary>A material that shows a picture only where the mask is opaque.</summary>
    public static Material Masked(Texture mask, bool grey = false)
    {
        var material = new Material(grey ? "ui-mask-grey" : "ui-mask");
        material.Set("_Mask", mask);
        return material;
    }
}
