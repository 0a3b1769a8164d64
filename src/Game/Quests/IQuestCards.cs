using Hufu.Engine;
using NetMsg;

namespace Hufu.Game.Quests;

/// <summary>The city hall's page with quests. The tutorial uses this interface to point at one of the page's cards.</summary>
public interface IQuestCards
{
    /// <summary>Returns the button to accept or hand in a quest, from the first card with the given type and state.</summary>
    Node? ButtonOf(QuestType type, QuestState state);
}
