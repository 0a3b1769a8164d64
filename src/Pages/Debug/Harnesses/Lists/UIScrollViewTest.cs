/*
 * Keeps a list of numbers and shows it through a wrap content that asks for the text of each
 * widget by index. The debug window's buttons change the list first and then tell the wrap
 * content, so that its callback reads the new entries.
 */
using System.Globalization;
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Tests removing and sorting entries in a list that reuses a small number of widgets.</summary>
[Harness("list", "a list with few widgets: removing and sorting", Scene = "HarnessList")]
public sealed class UIScrollViewTest : Component
{
    private const int Entries = 20;

    public UIBetterScrollView NumberScrollView;
    public UIBetterWrapContent NumberWrapContent;

    private readonly List<int> mListItem = [.. Enumerable.Range(0, Entries)];

    protected override void OnWake() =>
        new Node("Tools", Node).Add(new DebugWindow { Corner = new Vector2(10, 10), Size = new Vector2(220, 400), Write = Write });

    protected override void OnStart()
    {
        // The callback and the size must be set before the update, which fills the widgets.
        NumberWrapContent.onUpdateItem = OnUpdateItem;
        NumberWrapContent.MaxSize = mListItem.Count;
        NumberWrapContent.UpdateAllItem();
    }

    private void OnUpdateItem(UIBetterWrapContent.WrapItem item)
    {
        if (item.trans.Active)
            item.trans.GetInChildren<Label>()!.Text = mListItem[item.actualIndex].ToString(CultureInfo.InvariantCulture);
    }

    private void Write(DebugWindow window)
    {
        if (window.Button("RemoveFirst"))
            Remove(0);
        if (window.Button("RemoveMid"))
            Remove(mListItem.Count / 2);
        if (window.Button("RemoveLast"))
        {
            Remove(mListItem.Count - 1);
            NumberScrollView.ResetToStart();
        }

        // With more than two entries the three indices differ: 20 entries give 19, 10 and 0. Two
        // entries would give 1, 1 and 0, and so name an entry twice.
        if (window.Button("RemoveSome") && mListItem.Count > 2)
            Remove(mListItem.Count - 1, mListItem.Count / 2, 0);
        if (!window.Button("Sort"))
            return;
        // Sorts in descending order. The number of entries stays the same, so refreshing the
        // widgets is enough.
        mListItem.Sort(static (a, b) => b.CompareTo(a));
        NumberWrapContent.UpdateAllItem();
    }

    /// <param name="indices">Indices in descending order.</param>
    private void Remove(params int[] indices)
    {
        // An empty list has no valid index; "RemoveLast" would pass -1.
        if (mListItem.Count == 0)
            return;
        // Removing the highest index first keeps the lower ones valid, because only later entries
        // move up.
        foreach (var index in indices)
            mListItem.RemoveAt(index);
        NumberWrapContent.Remove(indices);
    }
}
