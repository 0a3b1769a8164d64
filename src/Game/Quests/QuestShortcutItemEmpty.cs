namespace Hufu.Game.Quests;

/// <summary>Stands in the list while the player has nothing to do, and leads to the city hall.</summary>
public sealed class QuestShortcutItemEmpty : QuestShortcutItemBase
{
    public override QuestShortcutItemType ItemType => QuestShortcutItemType.QUEST_SHORTCUT_ITEM_EMPTY;

    public override void TakeQuest() => QuestTrip.GoToHall();
}
