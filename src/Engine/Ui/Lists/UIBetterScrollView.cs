namespace Hufu.Engine;

/// <summary>A scroll view over a recycled list: it scrolls as if every item of the list had a widget.</summary>
public class UIBetterScrollView : ScrollView
{
    /// <summary>The list that it shows; the list finds its view by itself.</summary>
    public UIBetterWrapContent? wrapContent;

    /// <summary>Free room that can be scrolled to at the left (or lower) end.</summary>
    public float MinRestrictOffset { get; set; }

    /// <summary>Free room that can be scrolled to at the right (or upper) end.</summary>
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
