using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>The dialogs before and after an event, and its questions. They are chosen at random; the result is 0 if there are none.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>The last opening dialog of each event, by event id.</summary>
    private readonly Dictionary<int, int> begun = [];

    /// <summary>
    /// Returns an opening dialog. It is shown twice, when the player hears of the event and when they arrive, and differs the second time if
    /// possible.
    /// </summary>
    public int getAdvEvtDialogId(int eid)
    {
        var talks = NewAdvEventTable.Instance.findById(eid)?.Talk ?? [];
        var former = begun.GetValueOrDefault(eid);
        return begun[eid] = AnyOf(talks.Length > 1 ? [.. talks.Where(talk => talk != former)] : talks);
    }

    public int getAdvEventSuccessDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk1);

    public int getAdvEventFailDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk2);

    /// <summary>Returns a closing dialog that fits the result of the adventure.</summary>
    public static int LastWords(EventData evt) => evt.Status == NewAdvEventState.FINISHED
        ? Player.AdvDataNew.getAdvEventSuccessDialogId(evt.EventId)
        : Player.AdvDataNew.getAdvEventFailDialogId(evt.EventId);

    /// <summary>Returns a random question of this type, or 0 if there is none.</summary>
    public int GetQuestionId(int type) =>
        NewAdvQuestionsTable.Instance.filter(row => row.Type == type) is { Count: > 0 } rows ? rows[Chance.Any.Next(rows.Count)].ID : 0;

    /// <summary>Replaces the placeholders in a text by the city, the item and the hero of an adventure.</summary>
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
