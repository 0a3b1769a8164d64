using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>A ruler's quests: those of the city hall, and those that he has taken from the board.</summary>
internal sealed class QuestLog : RulerPart, IPushed<QuestLog>
{
    /// <summary>A quest that is over stays so long, for the talk and the award that follow it; then a new one takes its place.</summary>
    public const uint SecondsOnShow = 90;

    /// <summary>When the deputies of each deputed quest have done it.</summary>
    private readonly Dictionary<ulong, uint> deputedUntil = [];

    /// <summary>Which of its talks the latest quest of each kind came with.</summary>
    private readonly Dictionary<QuestType, uint> latestTalks = [];

    private uint clearedAt;

    public Ledger<QuestInfoAck> Quests { get; } = new(quest => quest.Uid);

    /// <summary>The friendship that has been won for each quest that asks for some.</summary>
    public Dictionary<ulong, uint> Persuasion { get; } = [];

    public override uint Due => Earliest([clearedAt, .. deputedUntil.Values]);

    public QuestInfoAck Own(ulong id) => Quests.Find(id) ?? throw new Refusal(ErrorCode.QuestNotFound);

    /// <summary>The quest, if it is in that state.</summary>
    public QuestInfoAck Own(ulong id, QuestState state) => Own(id) is var quest && quest.State == state ? quest : throw new Refusal(ErrorCode.QuestStateError);

    public IEnumerable<QuestInfoAck> Running => Quests.Where(quest => quest.State == QuestState.AcceptQuest);

    public QuestListAck List() => new() { QuestList = { Quests.Select(quest => quest.Uid) } };

    public QuestInfoAck Show(QuestInfoAck quest) => new(quest) { DeputeLeftTime = Realm.Left(deputedUntil.GetValueOrDefault(quest.Uid)) };

    /// <summary>
    /// The talks of a kind take turns, so that no two quests in a row speak the same words. They begin with the one that the guide's quests need: on the
    /// fields it is the shorter one.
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

    /// <summary>It is done, and waits for its pay.</summary>
    public void Finish(QuestInfoAck quest)
    {
        if (quest.Type == QuestType.Discovery)
            Searches.Conclude(Player, quest);
        Leave(quest, QuestState.FinishQuest);
    }

    /// <summary>It is paid, or given up.</summary>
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

    /// <summary>A new list makes the client ask for every quest in it, so it goes out only when that of the hall has changed.</summary>
    public void Push(QuestLog before)
    {
        var changed = Quests.ChangedSince(before.Quests).ToList();
        foreach (var quest in changed)
            Player.Push(MessageId.ReqQuestInfo, Show(quest));
        if (Quests.GoneSince(before.Quests).Any() || changed.Exists(quest => !quest.IsRewardQuest && before.Quests.Find(quest.Uid) == null))
            Player.Push(MessageId.ReqQuestList, List());
    }

    /// <summary>Nothing is left for the ruler himself to do about it.</summary>
    private void Leave(QuestInfoAck quest, QuestState state)
    {
        quest.State = state;
        deputedUntil.Remove(quest.Uid);
        Persuasion.Remove(quest.Uid);
        Player.Get<Battles>().Close(BattleSource.Quest, quest.Uid);
    }
}
