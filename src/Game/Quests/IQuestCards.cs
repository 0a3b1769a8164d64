using Hufu.Engine;
using NetMsg;

namespace Hufu.Game.Quests;

/// <summary>The hall's page of quests, for a guide that points at one of its cards.</summary>
public interface IQuestCards
{
    /// <summary>The buttons that take a quest on, or hand it in, on the cards with quests of that type and state.</summary>
    IReadOnlyList<Node> ButtonsOf(QuestType type, QuestState state);
}
