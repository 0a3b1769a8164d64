using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Quests;

/// <summary>What heroes achieve in the work at hand, who is best sent, and what it costs to cut their rest short.</summary>
internal static class WorkRules
{
    public const int MAX_HERO_NUMBER = 5;

    private static readonly QuestExpressionData expression = new();

    public static CurrencyType RestCurrency => QuestQuestCommonInfoTable.Instance.row(0).ClearCDCostType;

    private static PlayerData Player => PlayerData.Instance;

    public static float EffectOf(LocalHeroData hero)
    {
        expression.Owner = hero;
        return QuestQuestTable.Instance.findById(Player.CurrentQuestType)?.Effect(expression) ?? 0;
    }

    public static string EffectText(LocalHeroData hero) => $"{Util._T("LOC_UI_CONSTRUCT_QUEST_EFFECT")}+{(int)EffectOf(hero)}";

    /// <summary>Takes heroes as they come, the better one of two alike, until they would finish the quest; of those the five best.</summary>
    public static List<LocalHeroData> Gather(LocalQuestData quest, bool ignoreCD)
    {
        var team = new List<LocalHeroData>();
        float sum = quest.GetProgress();
        foreach (var hero in Player.Heroes.Where(hero => ignoreCD || hero.CdTime == 0))
        {
            if (sum >= quest.GetTarget())
                break;
            var twin = team.Find(member => member.BaseHeroData.Class == hero.BaseHeroData.Class);
            var gain = EffectOf(hero) - (twin == null ? 0 : EffectOf(twin));
            if (twin != null && (gain <= 0 || !team.Remove(twin)))
                continue;
            team.Add(hero);
            sum += gain;
        }

        return [.. team.OrderByDescending(EffectOf).Take(MAX_HERO_NUMBER)];
    }

    /// <summary>Writes all five places in turn: the last one tells that the team is complete.</summary>
    public static void HandOver(IReadOnlyList<LocalHeroData> team, Action<int, LocalHeroData?> write)
    {
        for (var place = 0; place < MAX_HERO_NUMBER; place++)
            write(place, team.ElementAtOrDefault(place));
    }

    public static int PriceOfRest(int seconds) => Util.GetCDNumberByTime(seconds) * QuestQuestCommonInfoTable.Instance.row(0).ClearCDCostMoney;

    /// <summary>Asks whether the price is to be paid, and goes on if it is and still can be.</summary>
    public static void ConfirmPrice(int price, Action pay)
    {
        var question = string.Format(Util._T("LOC_UI_COMMON_REFRESH_HERO_CD"), price, Util.sGetCurrencyName(RestCurrency, 0));
        MenuHelper.ShowMessageBoxConfirmPage(question, isSure =>
        {
            if (isSure && Util.sHasEnoughMoney(RestCurrency, price))
                pay();
            else if (isSure)
                MenuHelper.ShowMessageBoxConfirmByCurrencyType(RestCurrency);
        });
    }
}
