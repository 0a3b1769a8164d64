namespace Hufu.Game.Quests;

/// <summary>Shown in the list if the player has no tasks. Takes the player to the city hall.</summary>
public sealed class QuestShortcutItemEmpty : QuestShortcutItemBase
{
    public override QuestShortcutItemType ItemType => QuestShortcutItemType.QUEST_SHORTCUT_ITEM_EMPTY;

    public override void TakeQuest() => QuestTrip.GoToHall();
}
