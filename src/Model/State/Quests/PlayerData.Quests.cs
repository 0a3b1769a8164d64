using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's quests. The server lists their ids; each one is then asked for.</content>
public sealed partial class PlayerData
{
    private readonly List<LocalQuestData> quests = [];
    private int awaitedQuests;

    /// <summary>Tells the quest that came or changed.</summary>
    public Notice<LocalQuestData> OnQuestChanged { get; } = new();

    /// <summary>Passes on every list of quests, also a failed one.</summary>
    public Notice<NetMessage> OnQuestListAction { get; } = new();

    /// <summary>Passes on every reply about a quest, also a failed one.</summary>
    public Notice<NetMessage> OnQuestInfoAction { get; } = new();

    /// <summary>The quests in the order in which they first came.</summary>
    public IReadOnlyList<LocalQuestData> Quest => OnQuestChanged.Of(quests);

    /// <summary>All quests of the first list have come.</summary>
    public bool ReqQuest { get; private set; }

    /// <summary>The type that the construction page works for.</summary>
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
        // A quest of the list may have ended before the server was asked about it.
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
