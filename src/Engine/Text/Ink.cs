namespace Hufu.Engine;

/// <summary>
/// The colors of one layer of a text: its letters, their outline or their shadow. They form a gradient from the top to the bottom of the letters.
/// </summary>
internal readonly struct Ink(Color top, Color bottom, float alpha, bool followsMarks, bool isOnLight = false)
{
    /// <summary>Brightness above which a color is unreadable on a light background.</summary>
    private const float Readable = 0.13f;

    /// <summary>Pure greens and reds that are brighter than this are replaced by a softer color, because they are unpleasant to read.</summary>
    private const float Glaring = 0.8f;

    private static readonly Color plainOnLight = Color.Parse("26201C");

    private static readonly Color goodOnDark = Color.Parse(JudgingColors.Good);
    private static readonly Color goodOnLight = Color.Parse("2A7B4C");
    private static readonly Color badOnDark = Color.Parse(JudgingColors.Bad);
    private static readonly Color badOnLight = Color.Parse("B82E1C");

    private readonly uint top = top.WithAlpha(top.A * alpha).Packed;
    private readonly uint bottom = bottom.WithAlpha(bottom.A * alpha).Packed;

    public static Ink Plain(Color color, float alpha) => new(color, color, alpha, followsMarks: false);

    public (uint Top, uint Bottom) For(in Letter letter)
    {
        if (!followsMarks || letter.Color is not { } color)
            return (top, bottom);
        color = On(isOnLight, color);
        var marked = color.WithAlpha(color.A * alpha).Packed;
        return (marked, marked);
    }

    /// <summary>
    /// Adjusts a color so that it is readable on a light or dark background. Greens and reds that mean good and bad are replaced by fixed colors.
    /// </summary>
    public static Color On(bool isLight, Color color)
    {
        if (IsGood(color))
            return (isLight ? goodOnLight : goodOnDark).WithAlpha(color.A);
        if (IsBad(color))
            return (isLight ? badOnLight : badOnDark).WithAlpha(color.A);
        return isLight ? Darkened(color) : color;
    }

    /// <summary>
    /// Whether a text color is one of the greens that mean "good". They are replaced by a green that is readable on the background.
    /// </summary>
    private static bool IsGood(Color color) =>
        color.WithAlpha(1) == goodOnDark || (color.G > Glaring && color.R < 0.65f * color.G && color.B < 0.65f * color.G);

    private static bool IsBad(Color color) =>
        color.WithAlpha(1) == badOnDark || (color.R > Glaring && color.G < 0.12f && color.B < 0.12f);

    /// <summary>Returns the color with the same hue, but dark enough for a light background. Whitish and gray colors become almost black.</summary>
    private static Color Darkened(Color color)
    {
        var brightness = 0.2126f * Linear(color.R) + 0.7152f * Linear(color.G) + 0.0722f * Linear(color.B);
        if (brightness <= Readable)
            return color;
        var strongest = MathF.Max(color.R, MathF.Max(color.G, color.B));
        var weakest = MathF.Min(color.R, MathF.Min(color.G, color.B));
        if (strongest - weakest < 0.26f * strongest)
            return plainOnLight.WithAlpha(color.A);
        var factor = MathF.Pow(Readable / brightness, 1 / 2.2f);
        return new Color(color.R * factor, color.G * factor, color.B * factor, color.A);
    }

    private static float Linear(float part) => MathF.Pow(part, 2.2f);
}
