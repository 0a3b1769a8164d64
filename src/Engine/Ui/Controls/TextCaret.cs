/*
 * Keeps the caret points that Place last read from a label and turns them into at most two quads
 * in Build, so Place must run again whenever the text, cursor or selection changes.
 */
using System.Numerics;

namespace Hufu.Engine;

/// <summary>Draws the cursor of a text field and the background or underline of its selected part.</summary>
internal sealed class TextCaret : Widget
{
    private static readonly Color markColor = Color.Parse("5FA8E870");

    private Label? label;
    private Vector2 cursor;
    private Vector2 start;
    private Vector2 end;
    private bool isUnderlined;

    public bool IsSeen { get; set => Redraw(ref field, value); }

    public void Place(Label text, int place, int from, int to, bool underlined)
    {
        label = text;
        Depth = text.Depth;
        cursor = text.CaretAt(place);
        start = text.CaretAt(from);
        end = text.CaretAt(to);
        isUnderlined = underlined;
        Changed();
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (label == null)
            return;
        shape.Use(Material.Interface, null);
        var height = label.FontSize * 1.2f;
        var mark = (isUnderlined ? Color.WithAlpha(alpha) : markColor.WithAlpha(alpha * markColor.A)).Packed;
        // Both ends must share a line and be in order, so an empty selection or one across lines
        // gets no mark. At font size 20 the background is 24 high around the caret's Y, and an
        // underline fills the lowest 2.
        if (start.Y == end.Y && end.X > start.X)
            shape.Quad(new Rect(start.X, start.Y - height / 2, end.X - start.X, isUnderlined ? 2 : height), default, mark);
        if (IsSeen)
            shape.Quad(new Rect(cursor.X - 1, cursor.Y - height / 2, 2, height), default, Color.WithAlpha(alpha).Packed);
    }
}
