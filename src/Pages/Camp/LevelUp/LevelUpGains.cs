using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>The side of the level-up page that tells what a building gives now and at its next level.</summary>
public sealed class LevelUpGains : Component
{
    public Image BackgroundTexture;
    public Label CurrentLevel;
    public Label CustomTitle;
    public Label CustomLabel1;
    public Label CustomLabel2;
    public Label LevelUpCondition;
    public Label LeftLevelUpResultOne;
    public Label LeftResultOneFrom;
    public Label LeftResultOneTo;
    public Label LeftLevelUpResultTwo;
    public Label LeftResultTwoFrom;
    public Label LeftResultTwoTo;

    /// <summary>The numbers of the second comparison with the arrow between them.</summary>
    public Node ResultTwoChange;

    internal void Show(House house)
    {
        var (facts, level) = (house.Facts!, house.Level);
        (CurrentLevel.Text, CustomTitle.Text) = (Wording.Level(level), Util._T(facts.CustomTitle));
        BackgroundTexture.Texture = ResourceManager.getPaintBackground(PaintingOf(house.Kind));
        LevelUpCondition.Text = house.Row == null ? "" : Util.Fill(facts.LevelUpCondition, house == House.Base ? house.RequiredPlayerLevel : level + 1);
        LevelUpCondition.Node.Active = house.IsHeldByBase || house.IsHeldByRuler;
        LeftLevelUpResultOne.Node.Active = LeftLevelUpResultTwo.Node.Active = false;
        ResultTwoChange.Active = true;
        CustomLabel1.Text = Content(house.Row);
        CustomLabel2.Text = house.Kind is CampType.BaseCamp or CampType.ArmoryCamp ? Util.Fill(facts.CustomContent, level + 1) : Content(house.Next);
        switch (house.Row, house.Next)
        {
            case (CampBaseData, not null):
                ShowFirst("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_BASE_LEVEL_MAX", level, level + 1);
                break;
            case (ICampStoreData now, ICampStoreData next):
                ShowOutput(Store.Of(house.Kind)!, now, next);
                break;
            case (CampBarrackData now, var next):
                ShowSoldiers(now, next as CampBarrackData);
                break;
        }

        string Content(ICampLevelData? row) => row switch
        {
            null => "",
            ICampStoreData yield when Store.Of(house.Kind) is { } store => Util.Fill(facts.CustomContent, store.OutputAt(yield), store.RoomAt(yield)),
            CampBarrackData barrack => Util.Fill(facts.CustomContent, barrack.Exp),
            _ => Util.Fill(facts.CustomContent, row.Level),
        };
    }

    private static PaintBG PaintingOf(CampType kind) => kind switch
    {
        CampType.BaseCamp or CampType.BarrackCamp => PaintBG.CITY_BARRACK,
        CampType.MarketCamp => PaintBG.CITY_MARKET,
        CampType.ArmoryCamp => PaintBG.CITY_HALL,
        _ => PaintBG.CITY_FARMLAND,
    };

    private void ShowFirst(string titleKey, int from, int to)
    {
        LeftLevelUpResultOne.Node.Active = true;
        LeftLevelUpResultOne.Text = Util._T(titleKey);
        LeftResultOneFrom.SetNumber(from);
        LeftResultOneTo.SetNumber(to);
    }

    private void ShowOutput(Store store, ICampStoreData now, ICampStoreData next)
    {
        ShowFirst("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_ONE", store.OutputAt(now), store.OutputAt(next));
        LeftLevelUpResultTwo.Node.Active = true;
        LeftLevelUpResultTwo.Text = Util.Fill("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_TWO", Util._T(store.Good.WordKey));
        LeftResultTwoFrom.SetNumber(store.RoomAt(now));
        LeftResultTwoTo.SetNumber(store.RoomAt(next));
    }

    private void ShowSoldiers(CampBarrackData now, CampBarrackData? next)
    {
        if (next != null)
            ShowFirst("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_BARRACK_SOLDER_NUMBER", now.SoldiersMax, next.SoldiersMax);
        (LeftLevelUpResultTwo.Node.Active, ResultTwoChange.Active) = (true, false);
        LeftLevelUpResultTwo.Text = Util.Fill("LOC_UI_HOTFIX_CAMPLEVELUPUI_GET_SOLIDER_COUNT", Bonus.OfSoldiers.ToString());
    }
}
