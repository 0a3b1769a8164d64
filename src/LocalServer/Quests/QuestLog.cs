using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The work that the city hall has drawn up for a ruler.</summary>
internal sealed class QuestLog : RulerPart, IPushed<QuestLog>
{
    public Ledger<QuestInfoAck> Quests { get; } = new(quest => quest.Uid);

    /// <summary>A new list makes the client ask for every quest in it, so it goes out only when quests went.</summary>
    public void Push(QuestLog before)
    {
        foreach (var quest in Quests.ChangedSince(before.Quests))
            Player.Push(MessageId.ReqQuestInfo, quest);
        if (Quests.GoneSince(before.Quests).Any())
            Player.Push(MessageId.ReqQuestList, QuestAnswers.List(Player));
    }
}
