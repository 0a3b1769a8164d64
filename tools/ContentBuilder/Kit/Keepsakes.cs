using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>
/// Draws items for a particular hero: seal fragments and invitations. They show the hero's face and have an edge in the color of the hero's country.
/// </summary>
public static class Keepsakes
{
    private const float Side = 96;

    /// <summary>Draws a fragment of a hero's seal, shaped like a piece of a jigsaw puzzle.</summary>
    public static Drawing Piece(Person person) => new(Side, Side, (canvas, box) =>
    {
        using var shape = Jigsaw(new SKRect(box.Left + 18, box.Top + 18, box.Right - 6, box.Bottom - 6), 8);
        Draw(canvas, shape, person);
    });

    /// <summary>Draws an invitation for a hero: a card with a folded corner.</summary>
    public static Drawing Card(Person person) => new(Side, Side, (canvas, box) =>
    {
        const float fold = 20;
        var card = Paints.Box(box.MidX, box.MidY, 68, 84);
        using var shape = Shapes.Polygon(new(card.Left, card.Top), new(card.Right - fold, card.Top), new(card.Right, card.Top + fold),
            new(card.Right, card.Bottom), new(card.Left, card.Bottom));
        Draw(canvas, shape, person);
        using var corner = Shapes.Polygon(new(card.Right - fold, card.Top), new(card.Right, card.Top + fold), new(card.Right - fold, card.Top + fold));
        using var ink = Paints.Line(Palette.Ink, 3);
        using var paper = Paints.Fill(Palette.Silk);
        canvas.DrawPath(corner, ink);
        canvas.DrawPath(corner, paper);
    });

    private static void Draw(SKCanvas canvas, SKPath shape, Person person)
    {
        using var ink = Paints.Line(Palette.Ink, 11);
        using var edge = Paints.Line(person.Power.Color.Lighter(0.15f), 6);
        canvas.DrawPath(shape, ink);
        canvas.DrawPath(shape, edge);
        Paintings.DrawFace(canvas, shape.Bounds, shape, person);
    }

    /// <summary>
    /// Returns the shape of a jigsaw piece: a square with knobs at the top and on the left, and with matching notches at the bottom and on the right.
    /// </summary>
    private static SKPath Jigsaw(SKRect body, float knob)
    {
        using var square = Shapes.Round(body, 4);
        using var above = Shapes.Circle(body.MidX, body.Top - knob * 0.45f, knob);
        using var left = Shapes.Circle(body.Left - knob * 0.45f, body.MidY, knob);
        using var right = Shapes.Circle(body.Right - knob * 0.45f, body.MidY, knob);
        using var below = Shapes.Circle(body.MidX, body.Bottom - knob * 0.45f, knob);
        using var knobs = above.Op(left, SKPathOp.Union);
        using var hollows = right.Op(below, SKPathOp.Union);
        using var solid = square.Op(knobs, SKPathOp.Union);
        return solid.Op(hollows, SKPathOp.Difference);
    }
}
