using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>Chooses dialogs and questions for adventures at random. If there are none to choose from, the result is 0.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>The opening dialog that was last picked for each adventure. The keys are ids of adventures, the values are ids of dialogs.</summary>
    private readonly Dictionary<int, int> begun = [];

    /// <summary>
    /// Returns the id of a random opening dialog of the adventure. If there are several, never returns the same one twice in a row.
    /// </summary>
    public int getAdvEvtDialogId(int eid)
    {
        var talks = NewAdvEventTable.Instance.findById(eid)?.Talk ?? [];
        var former = begun.GetValueOrDefault(eid);
        return begun[eid] = AnyOf(talks.Length > 1 ? [.. talks.Where(talk => talk != former)] : talks);
    }

    public int getAdvEventSuccessDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk1);

    public int getAdvEventFailDialogId(int eid) => AnyOf(NewAdvEventTable.Instance.findById(eid)?.EndTalk2);

    /// <summary>Returns the id of a closing dialog, depending on whether the player has finished the adventure.</summary>
    public static int LastWords(EventData evt) => evt.Status == NewAdvEventState.FINISHED
        ? Player.AdvDataNew.getAdvEventSuccessDialogId(evt.EventId)
        : Player.AdvDataNew.getAdvEventFailDialogId(evt.EventId);

    /// <summary>Returns the id of a random question of this type, or 0 if there is none.</summary>
    public int GetQuestionId(int type) =>
        NewAdvQuestionsTable.Instance.filter(row => row.Type == type) is { Count: > 0 } rows ? rows[Chance.Any.Next(rows.Count)].ID : 0;

    /// <summary>Replaces the placeholders in a text by the names of the adventure's city, item and hero.</summary>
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
