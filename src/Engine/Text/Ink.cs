namespace Hufu.Engine;

/// <summary>The colors that one layer of a text is written in, from the upper to the lower end of the letters.</summary>
internal readonly struct Ink(Color top, Color bottom, float alpha, bool followsMarks)
{
    private readonly uint top = top.WithAlpha(top.A * alpha).Packed;
    private readonly uint bottom = bottom.WithAlpha(bottom.A * alpha).Packed;

    public static Ink Plain(Color color, float alpha) => new(color, color, alpha, followsMarks: false);

    public (uint Top, uint Bottom) For(in Letter letter)
    {
        if (!followsMarks || letter.Color is not { } color)
            return (top, bottom);
        var marked = color.WithAlpha(color.A * alpha).Packed;
        return (marked, marked);
    }
}
