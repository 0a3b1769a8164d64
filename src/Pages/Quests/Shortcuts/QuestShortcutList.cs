using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Quests;
using Hufu.Game.Ui;

namespace Hufu.Pages.Quests;

/// <summary>
/// The list of shortcuts to quests and adventures, in a drawer at the edge of the world view. The shortcuts are arranged along a curve, and their
/// backgrounds fade towards its ends.
/// </summary>
public sealed class QuestShortcutList : PagePart
{
    /// <summary>Distance above or below the middle of the drawer at which the background of a shortcut has faded completely.</summary>
    private const float Reach = 200;

    public ScrollView ScrollView;
    public Grid QuestRoot;
    public QuestShortcutItemQuest QuestTemplate;
    public QuestShortcutItemAdvanture AdvantureTemplate;
    public QuestShortcutItemEmpty Empty;

    private readonly List<QuestShortcutItemQuest> quests = [];
    private readonly List<QuestShortcutItemAdvanture> adventures = [];
    private readonly List<QuestShortcutItemBase> shown = [];

    /// <summary>All visible shortcuts, from top to bottom.</summary>
    public IReadOnlyList<QuestShortcutItemBase> Quests => shown;

    public QuestShortcutItemBase? FocusQuest { get; private set; }

    public QuestShortcutItemBase? GetFirstQuestItemOfType(QuestShortcutItemType type) => shown.Find(item => item.ItemType == type);

    /// <summary>Scrolls the list so that the last quests are visible.</summary>
    public void UpdateScrollView()
    {
        ScrollView.InvalidateBounds();
        var lastQuest = shown.FindLastIndex(static item => item is QuestShortcutItemQuest);
        ScrollView.CenterOn(shown[Math.Max(0, lastQuest - 1)].Node);
    }

    protected override void Follow(Following on) => on.Hear([Player.OnQuestChanged, Player.OnQuestListAction], ShowQuests);

    protected override void Refresh()
    {
        var open = Player.AdvDataNew.getEventsToDo();
        adventures.ShowCopies(open, AdvantureTemplate, QuestRoot, static (item, adventure) => item.Init(adventure.WareId, adventure.EventId));
        Empty.InitEmpty();
        ShowQuests();
    }

    /// <summary>Updates the quests. The adventures stay as they were when the page opened.</summary>
    private void ShowQuests()
    {
        var running = Player.Quest.Where(static quest => quest.IsInProgress || quest.CanSubmit()).ToList();
        quests.ShowCopies(running, QuestTemplate, QuestRoot, static (item, quest) => item.Init(quest.UID));

        var before = shown.Count;
        shown.Clear();
        shown.AddRange([.. quests.Where(static item => item.Node.Active), .. adventures.Where(static item => item.Node.Active)]);
        Empty.Node.Active = shown.Count == 0;
        if (Empty.Node.Active)
            shown.Add(Empty);
        foreach (var (place, item) in shown.Index())
            item.Node.SiblingIndex = place;
        QuestRoot.Reposition();
        if (shown.Count != before && Node.ActiveInTree)
            UpdateScrollView();
    }

    protected override void OnUpdate()
    {
        var nearest = float.MaxValue;
        foreach (var item in shown)
        {
            var distance = Math.Abs(Node.ToLocal(item.Node.Position).Y);
            if (distance < nearest)
            {
                nearest = distance;
                FocusQuest = item;
            }

            var place = new Vector3(distance, 0, 0);
            if (item.QuestButton.LocalPosition == place)
                continue;
            item.QuestButton.LocalPosition = place;
            item.QuestButton.Get<Button>()!.Frame!.Alpha = Math.Clamp(1 - distance / Reach, 0, 1);
        }
    }
}
