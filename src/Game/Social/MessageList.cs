using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.Social;

/// <summary>A list of the latest chat messages, with the newest at the bottom.</summary>
public abstract class MessageList<TMessage, TLine> : SubPanel
    where TLine : Component
{
    public ScrollView ScrollView;
    public Stack MessageTable;

    /// <summary>Shown while the list is empty.</summary>
    public Node? Nothing;

    private readonly List<TMessage> waiting = [];
    private readonly List<TLine> lines = [];
    private readonly List<TLine> spare = [];

    /// <summary>
    /// The scroll position after the last call of <see cref="ScrollToNewest"/>. At this position, the list shows the line that was the newest during
    /// that call. If the line moves later, for example because older lines are removed, the position is adjusted to the line's new place.
    /// </summary>
    private float positionOfNewest;

    /// <summary>The current lines, oldest first.</summary>
    public IReadOnlyList<TLine> Lines => lines;

    protected abstract int MostLines { get; }

    /// <summary>Whether the list keeps its scroll position when new lines are added, instead of scrolling to the newest one.</summary>
    protected virtual bool KeepsPlace => false;

    /// <summary>The distance that the list is scrolled back from the newest line.</summary>
    protected float ScrolledBack => ScrollView.Panel.ClipOffset.Y - positionOfNewest;

    /// <summary>Returns the line template for a message.</summary>
    protected abstract TLine Choose(TMessage message);

    /// <summary>Shows a message in its line. The line may have shown another message before.</summary>
    protected abstract void Fill(TLine line, TMessage message);

    /// <summary>Adds a message. Its line appears in the next frame.</summary>
    protected void Add(TMessage message) => waiting.Add(message);

    protected void Clear()
    {
        waiting.Clear();
        Retire(lines.Count);
        ScrollView.Stop();
        ScrollView.MoveRelative(ScrollView.Panel.ClipOffset);
        positionOfNewest = 0;
    }

    /// <summary>Arranges the lines again. Call this after the height of a line has changed.</summary>
    protected void Arrange() => Arrange(WhatIsRead());

    protected void ScrollToNewest()
    {
        ScrollView.Stop();
        ScrollView.SetDragAmount(0, ScrollView.Bounds.Height > ScrollView.Panel.FinalClip.Height ? 1 : 0, updateScrollbars: true);
        positionOfNewest = ScrollView.Panel.ClipOffset.Y;
    }

    protected override void OnUpdate()
    {
        Nothing?.Active = lines.Count + waiting.Count == 0;
        if (waiting.Count == 0)
            return;
        var coming = waiting.TakeLast(MostLines).ToList();
        waiting.Clear();
        Retire(Math.Max(0, lines.Count + coming.Count - MostLines));
        var read = WhatIsRead();
        foreach (var message in coming)
        {
            var line = Take(Choose(message));
            lines.Add(line);
            Fill(line, message);
        }

        Arrange(read);
    }

    private (Node Line, float Place)? WhatIsRead() => KeepsPlace && lines is [.., var last] ? (last.Node, last.Node.LocalPosition.Y) : null;

    private void Arrange((Node Line, float Place)? read)
    {
        MessageTable.Reposition();
        if (read is not var (line, place))
        {
            ScrollToNewest();
            return;
        }

        var moved = line.LocalPosition.Y - place;
        ScrollView.MoveRelative(new Vector2(0, -moved));
        positionOfNewest += moved;
        ScrollView.RestrictWithinBounds(instant: true);
    }

    private TLine Take(TLine template)
    {
        var place = spare.FindIndex(line => line.Node.Name == template.Node.Name);
        if (place < 0)
        {
            var made = template.Node.Clone(MessageTable.Node);
            made.Active = true;
            return made.Get<TLine>()!;
        }

        var line = spare[place];
        spare.RemoveAt(place);
        line.Node.SiblingIndex = int.MaxValue;
        line.Node.Active = true;
        return line;
    }

    private void Retire(int count)
    {
        for (var i = 0; i < count; i++)
            lines[i].Node.Active = false;
        spare.AddRange(lines.GetRange(0, count));
        lines.RemoveRange(0, count);
    }
}
