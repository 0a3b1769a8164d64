/*
 * Lays out quests first, then adventures, on a pool of cards that grows as needed. Refresh assigns
 * cards by a running index, hides the rest and repositions the grid. It also moves the whole list
 * according to whether a goal exists.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>A card for each quest and adventure that goes on; those that are done come first.</summary>
public sealed class QuestCards : PagePart
{
    public Grid QuestRoot;
    public QuestCard CardTemplate;

    /// <summary>The room of the goal's card above, which is free while there is no goal.</summary>
    private const float RoomOfGoal = 100;

    private readonly List<QuestCard> cards = [];
    private Vector3? home;

    /// <summary>
    /// True sorts after false, hence the descending order; the sort is stable, so quests within
    /// each group keep their order.
    /// </summary>
    internal static IEnumerable<LocalQuestData> Running() =>
        Player.Quest.Where(static quest => quest.IsInProgress || quest.CanSubmit()).OrderByDescending(static quest => quest.CanSubmit());

    protected override void Follow(Following on)
    {
        var adventures = Player.AdvDataNew;
        on.Hear([Player.OnGoalChanged, Player.OnQuestChanged, adventures.OnGetAdvantureInfo, adventures.OnEventChange, adventures.OnRemoveEvent], Refresh);
    }

    protected override void Refresh()
    {
        var shown = 0;
        foreach (var quest in Running())
            Card(shown++).Show(quest);
        foreach (var adventure in Player.AdvDataNew.getEvents())
            Card(shown++).Show(adventure);
        // With no quest or adventure, the first card carries the hint instead.
        if (shown == 0)
            Card(shown++).ShowNothing();
        for (var i = 0; i < cards.Count; i++)
            cards[i].Node.Active = i < shown;
        QuestRoot.Reposition();
        // The starting position is remembered once; adding the offset to the current position
        // would move the list further at each refresh.
        home ??= Node.LocalPosition;
        Node.LocalPosition = home.Value + new Vector3(0, GoalGoalsTable.Instance.findById(Player.GoalId) == null ? RoomOfGoal : 0, 0);
    }

    /// <summary>
    /// Places must be requested in sequence from 0, because at most one card is added per call. The
    /// tutorial gets the first card only on creation, as that card is reused from then on.
    /// </summary>
    private QuestCard Card(int place)
    {
        if (place < cards.Count)
            return cards[place];
        cards.Add(CardTemplate.Node.Clone(QuestRoot.Node).Get<QuestCard>()!);
        if (place == 0)
            TutorialSystem.Instance.SetData(Const.Menu.PAGE_QUEST_SHORTCUT, Const.TutorialGuide.DATA_QUEST_SHORTCUT_CARD, cards[0].Node);
        return cards[place];
    }
}
