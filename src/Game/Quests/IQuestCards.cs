using Hufu.Engine;
using NetMsg;

namespace Hufu.Game.Quests;

/// <summary>The hall's page of quests, for a guide that points at one of its cards.</summary>
public interface IQuestCards
{
    /// <summary>The button that takes a quest on, or hands it in, on the first card with a quest of that type and state.</summary>
    Node? ButtonOf(QuestType type, QuestState state);
}
