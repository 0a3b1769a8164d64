namespace Hufu.Engine;

/// <summary>
/// The scroll view around a <see cref="UIBetterWrapContent"/>. That list only has widgets for its visible items, but this view scrolls through all
/// items.
/// </summary>
public class UIBetterScrollView : ScrollView
{
    /// <summary>The list in this view. The list sets this field itself.</summary>
    public UIBetterWrapContent? wrapContent;

    /// <summary>Extra space at one end of the content: at the left end of a horizontal list, or at the lower end of a vertical list.</summary>
    public float MinRestrictOffset { get; set; }

    /// <summary>Extra space at the right or upper end of the content.</summary>
    public float MaxRestrictOffset { get; set; }

    protected override Rect MeasureContent()
    {
        var content = wrapContent == null ? base.MeasureContent() : wrapContent.MeasureSlots(Node);
        var room = MinRestrictOffset + MaxRestrictOffset;
        return MovesHorizontally
            ? content with { X = content.X - MinRestrictOffset, Width = content.Width + room }
            : content with { Y = content.Y - MinRestrictOffset, Height = content.Height + room };
    }
}
