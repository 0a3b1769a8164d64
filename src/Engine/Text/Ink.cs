namespace Hufu.Engine;

/// <summary>The colors that one layer of a text is written in, from the upper to the lower end of the letters.</summary>
internal readonly struct Ink(Color top, Color bottom, float alpha, bool followsMarks, bool isOnLight = false)
{
    /// <summary>Brightness above which a color can't be read on a light ground.</summary>
    private const float Readable = 0.13f;

    private static readonly Color plainOnLight = Color.Parse("26201C");

    private readonly uint top = top.WithAlpha(top.A * alpha).Packed;
    private readonly uint bottom = bottom.WithAlpha(bottom.A * alpha).Packed;

    public static Ink Plain(Color color, float alpha) => new(color, color, alpha, followsMarks: false);

    public (uint Top, uint Bottom) For(in Letter letter)
    {
        if (!followsMarks || letter.Color is not { } color)
            return (top, bottom);
        color = isOnLight ? OnLight(color) : color;
        var marked = color.WithAlpha(color.A * alpha).Packed;
        return (marked, marked);
    }

    /// <summary>The color in the same hue, but dark enough for a light ground; whitish ones become plain black ink.</summary>
    public static Color OnLight(Color color)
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
