using Hufu.Engine;
using NetMsg;

namespace Hufu.Game.Quests;

/// <summary>The quest page of the city hall, for a guide that points at one of its cards.</summary>
public interface IQuestCards
{
    /// <summary>Returns the button to accept or hand in a quest, from the first card with the given type and state.</summary>
    Node? ButtonOf(QuestType type, QuestState state);
}
