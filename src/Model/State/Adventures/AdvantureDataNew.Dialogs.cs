using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>What is said before and after an event, and what is asked: one of its talks by chance, 0 when it has none.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>The talk that each event began with last.</summary>
    private readonly Dictionary<int, int> begun = [];

    /// <summary>An event is talked of when one hears of it and again when one arrives: the second time in other words, if it has any.</summary>
    public int getAdvEvtDialogId(int eid)
    {
        var talks = NewAdvEventTable.Instance.findById(eid)?.Talk ?? [];
        var former = begun.GetValueOrDefault(eid);
        return begun[eid] = AnyOf(talks.Length > 1 ? [.. talks.Where(talk => talk != former)] : talks);
    }

    public int getAdvEventSuccessDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk1);

    public int getAdvEventFailDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk2);

    /// <summary>The talk that ends an adventure, by how it went.</summary>
    public static int LastWords(EventData evt) => evt.Status == NewAdvEventState.FINISHED
        ? Player.AdvDataNew.getAdvEventSuccessDialogId(evt.EventId)
        : Player.AdvDataNew.getAdvEventFailDialogId(evt.EventId);

    /// <summary>Any question of a kind; 0 when there is none.</summary>
    public int GetQuestionId(int type) =>
        NewAdvQuestionsTable.Instance.filter(row => row.Type == type) is { Count: > 0 } rows ? rows[Chance.Any.Next(rows.Count)].ID : 0;

    /// <summary>Puts the city, the item and the hero of an adventure into a text.</summary>
    public static string FillIn(EventData evt, string text)
    {
        var items = ItemPropTable.Instance;
        Put("$city$", WorldCityCityTable.Instance.findById(evt.CityId)?.LocName);
        Put("$item$", (items.findById((int)evt.BattleId) ?? items.findById(evt.BaseData.HindInItem.FirstOrDefault()))?.Name);
        Put("$heroname$", HeroHeroClassTable.Instance.findById(evt.BaseData.EnemyTeam)?.Name1);
        return text;

        void Put(string mark, string? key) => text = key == null ? text : text.Replace(mark, Util._T(key));
    }

    private static int AnyOf(int[]? talks) => talks is { Length: > 0 } ? talks[TableRandom.Range(0, talks.Length)] : 0;
}
