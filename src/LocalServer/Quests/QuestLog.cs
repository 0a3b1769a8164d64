using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>A player's quests, from the city hall and from the board of delegated quests.</summary>
internal sealed class QuestLog : RulerPart, IPushed<QuestLog>
{
    /// <summary>
    /// Seconds for which an ended quest stays in the list, so that the client can show its dialog and award. A new quest then replaces it.
    /// </summary>
    public const uint SecondsOnShow = 90;

    /// <summary>Time at which each delegated quest is finished, by the quest's id.</summary>
    private readonly Dictionary<ulong, uint> deputedUntil = [];

    /// <summary>
    /// Number of the dialog (0 or 1) that the latest quest of each kind uses. Each kind of quest has two dialogs, which are used in turn.
    /// </summary>
    private readonly Dictionary<QuestType, uint> latestTalks = [];

    private uint clearedAt;

    public Ledger<QuestInfoAck> Quests { get; } = new(quest => quest.Uid);

    /// <summary>
    /// Number of friendship points earned in each quest, by the quest's id. Only used for quests in which the player must win over a hero from
    /// another country.
    /// </summary>
    public Dictionary<ulong, uint> Persuasion { get; } = [];

    public override uint Due => Earliest([clearedAt, .. deputedUntil.Values]);

    public QuestInfoAck Own(ulong id) => Quests.Find(id) ?? throw new Refusal(ErrorCode.QuestNotFound);

    /// <summary>Returns a quest of the player. Refuses the request if the quest isn't in the given state.</summary>
    public QuestInfoAck Own(ulong id, QuestState state) => Own(id) is var quest && quest.State == state ? quest : throw new Refusal(ErrorCode.QuestStateError);

    public IEnumerable<QuestInfoAck> Running => Quests.Where(quest => quest.State == QuestState.AcceptQuest);

    public QuestListAck List() => new() { QuestList = { Quests.Select(quest => quest.Uid) } };

    public QuestInfoAck Show(QuestInfoAck quest) => new(quest) { DeputeLeftTime = Realm.Left(deputedUntil.GetValueOrDefault(quest.Uid)) };

    /// <summary>
    /// Returns the number of the dialog for a new quest. Each kind has two dialogs, which alternate, so that two quests in a row have different
    /// texts.
    /// </summary>
    public uint NextTalk(QuestType kind)
    {
        const uint Talks = 2;
        return latestTalks[kind] = latestTalks.TryGetValue(kind, out var latest) ? (latest + 1) % Talks : 0;
    }

    public void Depute(QuestInfoAck quest, uint seconds)
    {
        Leave(quest, QuestState.DeputedQuest);
        deputedUntil[quest.Uid] = Realm.Now + seconds;
    }

    /// <summary>Marks a quest as done. The player can collect its award now.</summary>
    public void Finish(QuestInfoAck quest)
    {
        if (quest.Type == QuestType.Discovery)
            Searches.Conclude(Player, quest);
        Leave(quest, QuestState.FinishQuest);
    }

    /// <summary>Ends a quest that the player has given up, or whose award they have collected.</summary>
    public void End(QuestInfoAck quest, QuestState state)
    {
        Leave(quest, state);
        clearedAt = Realm.Now + SecondsOnShow;
    }

    public void Drop(Func<QuestInfoAck, bool> isMeant)
    {
        foreach (var quest in Quests.Where(isMeant).ToArray())
        {
            Leave(quest, QuestState.NoQuestState);
            Quests.Remove(quest.Uid);
        }
    }

    public override void Advance()
    {
        foreach (var id in deputedUntil.Where(deputed => Realm.Left(deputed.Value) == 0).Select(deputed => deputed.Key).ToArray())
            Finish(Own(id));
        if (clearedAt == 0 || Realm.Left(clearedAt) > 0)
            return;
        clearedAt = 0;
        CityHall.Restock(Player);
    }

    /// <summary>
    /// Sends the client all quests that are new or have changed. Also sends the list of quest ids if a quest was removed or the city hall offers a
    /// new one. The list isn't sent for other changes, because the client requests every quest again when it receives the list.
    /// </summary>
    public void Push(QuestLog before)
    {
        var changed = Quests.ChangedSince(before.Quests).ToList();
        foreach (var quest in changed)
            Player.Push(MessageId.ReqQuestInfo, Show(quest));
        if (Quests.GoneSince(before.Quests).Any() || changed.Exists(quest => !quest.IsRewardQuest && before.Quests.Find(quest.Uid) == null))
            Player.Push(MessageId.ReqQuestList, List());
    }

    /// <summary>
    /// Sets the new state of a quest that the player no longer works on, for example a finished or delegated quest. Also closes the quest's battles,
    /// and removes the quest from <see cref="Persuasion"/> and <see cref="deputedUntil"/>.
    /// </summary>
    private void Leave(QuestInfoAck quest, QuestState state)
    {
        quest.State = state;
        deputedUntil.Remove(quest.Uid);
        Persuasion.Remove(quest.Uid);
        Player.Get<Battles>().Close(BattleSource.Quest, quest.Uid);
    }
}
