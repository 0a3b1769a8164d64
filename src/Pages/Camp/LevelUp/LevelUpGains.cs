using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>The part of the upgrade page that compares the effects of a building's current and next level.</summary>
public sealed class LevelUpGains : Component
{
    public Image BackgroundTexture;
    public Label CurrentLevel;
    public Label CustomTitle;

    /// <summary>What the building is for.</summary>
    public Label Purpose;

    /// <summary>
    /// The level that the headquarters must have before this building can be upgraded. Only shown while the headquarters' level is too low.
    /// </summary>
    public Label LevelUpCondition;

    /// <summary>One row for each value that changes.</summary>
    public Grid Results;

    public Node ResultOne;
    public Label LeftLevelUpResultOne;
    public Label LeftResultOneFrom;
    public Label LeftResultOneTo;
    public Node ResultTwo;
    public Label LeftLevelUpResultTwo;
    public Label LeftResultTwoFrom;
    public Label LeftResultTwoTo;

    /// <summary>The old value and the arrow in the second row. Hidden if the row's value doesn't depend on the level.</summary>
    public Node ResultTwoChange;

    /// <summary>Describes what the building gives at its current level.</summary>
    public Label CustomLabel1;

    /// <summary>Describes what the building gives at its next level.</summary>
    public Label CustomLabel2;

    /// <summary>The line with <see cref="CustomLabel2"/>. Hidden at the highest level.</summary>
    public Node Next;

    /// <summary>Contains both descriptions.</summary>
    public Grid Lines;

    /// <summary>The experience that the player gets for the upgrade.</summary>
    public Node Experience;

    public Label ExperienceGain;

    internal void Show(House house)
    {
        var facts = house.Facts!;
        var level = house.Level;
        CurrentLevel.Text = Wording.Level(level);
        CustomTitle.Text = Util._T(facts.CustomTitle);
        Purpose.Text = Util._T(facts.Desc);
        BackgroundTexture.Texture = CampPainting.Of(house.Kind, level);
        LevelUpCondition.Text = house.Row == null ? "" : Util.Fill(facts.LevelUpCondition, level + 1);
        LevelUpCondition.Node.Active = house.Next != null && house.IsHeldByBase;
        ResultOne.Active = ResultTwo.Active = false;
        ResultTwoChange.Active = true;
        CustomLabel1.Text = Describe(house, house.Row);
        CustomLabel2.Text = Describe(house, house.Next);
        Next.Active = house.Next != null;
        Lines.Reposition();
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

        Experience.Active = house.Next != null;
        ExperienceGain.Text = $"+{house.Row?.PlayerExp}";
        Results.Reposition();
    }

    /// <summary>Describes what a building gives at one of its levels.</summary>
    private static string Describe(House house, ICampLevelData? level) => level switch
    {
        null => "",
        ICampStoreData row when Store.Of(house.Kind) is { } store => Util.Fill(house.Facts!.CustomContent, store.OutputAt(row), store.RoomAt(row)),
        CampBarrackData row => Util.Fill(house.Facts!.CustomContent, row.Exp),
        _ => Util.Fill(house.Facts!.CustomContent, level.Level),
    };

    private void ShowFirst(string titleKey, int from, int to)
    {
        ResultOne.Active = true;
        LeftLevelUpResultOne.Text = Util._T(titleKey);
        LeftResultOneFrom.SetNumber(from);
        LeftResultOneTo.SetNumber(to);
    }

    private void ShowOutput(Store store, ICampStoreData now, ICampStoreData next)
    {
        ShowFirst("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_ONE", store.OutputAt(now), store.OutputAt(next));
        ResultTwo.Active = true;
        LeftLevelUpResultTwo.Text = Util.Fill("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_TWO", Util._T(store.Good.WordKey));
        LeftResultTwoFrom.SetNumber(store.RoomAt(now));
        LeftResultTwoTo.SetNumber(store.RoomAt(next));
    }

    private void ShowSoldiers(CampBarrackData now, CampBarrackData? next)
    {
        if (next != null)
            ShowFirst("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_BARRACK_SOLDER_NUMBER", now.SoldiersMax, next.SoldiersMax);
        ResultTwo.Active = true;
        ResultTwoChange.Active = false;
        LeftLevelUpResultTwo.Text = Util._T("LOC_UI_HOTFIX_CAMPLEVELUPUI_GET_SOLIDER_COUNT");
        LeftResultTwoTo.Text = $"+{Bonus.OfSoldiers}";
    }
}
