namespace Hufu.Game.Quests;

/// <summary>What a shortcut stands for.</summary>
public enum QuestShortcutItemType
{
    QUEST_SHORTCUT_ITEM_EMPTY,
    QUEST_SHORTCUT_ITEM_QUEST,
    QUEST_SHORTCUT_ITEM_ADVANTURE,
}
