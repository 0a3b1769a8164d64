using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's quests. The server sends a list of ids, then the client requests each quest.</content>
public sealed partial class PlayerData
{
    private readonly List<LocalQuestData> quests = [];
    private int awaitedQuests;

    /// <summary>Raised with a quest that was added or changed.</summary>
    public Notice<LocalQuestData> OnQuestChanged { get; } = new();

    /// <summary>Raised with every reply that lists the quests, even if it is an error.</summary>
    public Notice<NetMessage> OnQuestListAction { get; } = new();

    /// <summary>Raised with every reply about a quest, even if it is an error.</summary>
    public Notice<NetMessage> OnQuestInfoAction { get; } = new();

    /// <summary>The player's quests, in the order in which they were received.</summary>
    public IReadOnlyList<LocalQuestData> Quest => OnQuestChanged.Of(quests);

    /// <summary>Whether all quests have been received.</summary>
    public bool ReqQuest { get; private set; }

    /// <summary>The quest type that the construction page shows.</summary>
    public int CurrentQuestType { get; set; }

    public LocalQuestData? GetQuestByUid(long uid) => OnQuestChanged.Of(quests).Find(quest => quest.UID == uid);

    public List<LocalQuestData> GetQuestCanSubmit() => OnQuestChanged.Of(quests).FindAll(static quest => quest.CanSubmit());

    private void OnQuestListAck(NetMessage message)
    {
        if (Util.BodyOf<QuestListAck>(message) is { } reply)
        {
            var listed = reply.QuestList;
            var uids = listed.ToHashSet();
            quests.RemoveAll(quest => !uids.Contains((ulong)quest.UID));
            awaitedQuests = listed.Count;
            foreach (var uid in listed)
                NetHelper.reqQuestInfo((long)uid);
            ReqQuest |= awaitedQuests == 0;
        }

        OnQuestListAction.Raise(message);
    }

    private void OnQuestInfoAck(NetMessage message)
    {
        // Ignore a quest that has ended between the list and this request.
        if (message.Error != ErrorCode.QuestNotFound && Util.BodyOf<QuestInfoAck>(message) is { } reply)
            TakeQuest(reply);
        if (awaitedQuests > 0)
            ReqQuest |= --awaitedQuests == 0;
        OnQuestInfoAction.Raise(message);
    }

    private void TakeQuest(QuestInfoAck info)
    {
        var quest = GetQuestByUid((long)info.Uid);
        if (quest == null)
            quests.Add(quest = new LocalQuestData());
        quest.UpdateQuest(info);
        OnQuestChanged.Raise(quest);
    }
}
