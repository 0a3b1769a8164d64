/*
 * Copies of Template are kept in a pool that only grows, and Show refills them for each new list.
 * Follow is handed to the entries during Show, so it must be set beforehand.
 */
using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>A scrollable list of help answers.</summary>
public sealed class HelpAnswers : Component
{
    public ScrollView Scroll;
    public Stack Entries;
    public HelpFQChildTemplete Template;

    private readonly List<HelpFQChildTemplete> shown = [];

    /// <summary>Called when the player clicks a link in an answer. Opens the linked answer.</summary>
    public Action<HelpAssistantData> Follow { get; set; } = static _ => { };

    public void Show(List<HelpAssistantData> answers)
    {
        while (shown.Count < answers.Count)
            shown.Add(Template.Node.Clone(Entries.Node).Get<HelpFQChildTemplete>()!);
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Node.Active = i < answers.Count;
            if (i < answers.Count)
                shown[i].Show(answers[i], Follow);
        }

        Entries.Reposition();
        Scroll.ResetToStart();
    }

    public void ScrollTo(HelpAssistantData answer)
    {
        // A list that fits the panel needs no scrolling. Hidden entries keep the Row of an earlier
        // list, so only active ones may match.
        if (Entries.Length > Scroll.Panel.ClipSize.Y && shown.Find(entry => entry.Node.Active && entry.Row == answer) is { } entry)
            Scroll.CenterOn(entry.Node);
    }
}
