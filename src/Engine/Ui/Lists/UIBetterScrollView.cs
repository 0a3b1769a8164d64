namespace Hufu.Engine;

/// <summary>
/// A scroll view for a <see cref="UIBetterWrapContent"/>, which is a list that only has widgets for the visible items. The player can still scroll
/// through the whole list, because this view calculates the length of the content from the number of items.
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
