using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>
/// Shows the hero that players could win in a past week of the talent search, an event with new tasks every week. Players who didn't win the hero can
/// buy them here. Each award that the player claimed in that week lowers the price.
/// </summary>
public sealed class FuLiQiuXianHeroListHero : Component
{
    private const int DaysOfWeek = 7;

    public Image HeroPaint;
    public Label HeroName;
    public Button TakeButton;
    public Node TakenObject;
    public Label Percentage;
    public Node PercentageNode;
    public Label AllHuoYue;
    public Label Discount;
    public Label NeedHuoYue;
    public Label TimeLine;

    /// <param name="place">Index of the week. The talent search starts with week 0.</param>
    public void UpdateHero(TalentSeekWeekData week, int place)
    {
        if (week.Hero() is { } hero)
        {
            HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(hero.PaintID);
            HeroName.Text = Util._T(hero.Name1);
        }

        TakenObject.Active = Value(week.WeekAwardKey) != 0;
        TakeButton.Node.Active = PercentageNode.Active = !TakenObject.Active;
        Percentage.Text = Discount.Text = TalentWeeks.Percent(TakenObject.Active ? 1 : (float)week.AwardsTaken() / week.Conditions.Length);
        AllHuoYue.Text = $"{week.WeekAwardPrice}";
        NeedHuoYue.Text = $"{week.Price()}";
        TimeLine.Node.Active = BuildConfig.Instance.Lang != LocalizationManager.Language.VIETNAM;
        TimeLine.Text = TalentWeeks.Dates(Util.ConvertDateTime(Player.TalenkSeekStartTime).AddDays(place * DaysOfWeek));
    }
}
