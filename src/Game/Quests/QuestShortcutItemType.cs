/*
 * Each shortcut class returns one of these values as its ItemType.
 */
namespace Hufu.Game.Quests;

public enum QuestShortcutItemType
{
    QUEST_SHORTCUT_ITEM_EMPTY,
    QUEST_SHORTCUT_ITEM_QUEST,
    QUEST_SHORTCUT_ITEM_ADVANTURE,
}
