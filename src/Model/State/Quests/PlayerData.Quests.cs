using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's quests. The server sends the ids of all quests, then the client requests the data of each quest.</content>
public sealed partial class PlayerData
{
    private readonly List<LocalQuestData> quests = [];
    private int awaitedQuests;

    /// <summary>Raised when a quest was added or changed. Handlers receive the quest.</summary>
    public Notice<LocalQuestData> OnQuestChanged { get; } = new();

    /// <summary>Raised when the server has answered the request for the list of quests, even with an error. Handlers receive the reply.</summary>
    public Notice<NetMessage> OnQuestListAction { get; } = new();

    /// <summary>
    /// Raised when the server has sent the data of one quest, or an error instead. The server sends the data on request, and also when the quest has
    /// changed. Handlers receive the server's message.
    /// </summary>
    public Notice<NetMessage> OnQuestInfoAction { get; } = new();

    /// <summary>The player's quests, in the order in which the server sent them.</summary>
    public IReadOnlyList<LocalQuestData> Quest => OnQuestChanged.Of(quests);

    /// <summary>Whether the server has sent all quests.</summary>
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
        // Don't show the error QuestNotFound to the player. It only means that the quest has ended after the server sent the list of quests.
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
