using Hufu.Game.Core;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>
/// Helper methods for the pages of the talent search. They read the table row of a week and return what the pages show about this week.
/// </summary>
internal static class TalentWeeks
{
    /// <summary>Returns the first hero in the award that the player gets for completing the whole week.</summary>
    public static HeroHeroData? Hero(this TalentSeekWeekData week) =>
        Util.GetCommonAwardData(week.WeekAwardID)?.Find(static thing => thing.Type == AwardItemType.HERO) is { } hero
            ? HeroHeroTable.Instance.findById(hero.Id)
            : null;

    public static int AwardsTaken(this TalentSeekWeekData week) =>
        Enumerable.Range(0, week.Conditions.Length).Count(place => IsTaken(Value(week.AwardKey), place));

    /// <summary>Returns the price of the week's hero in points. Each award that the player claimed in the same week lowers the price.</summary>
    public static int Price(this TalentSeekWeekData week) =>
        (int)MathF.Ceiling((week.Conditions.Length - week.AwardsTaken()) * week.WeekAwardPrice / (float)week.Conditions.Length);

    public static string Percent(float share) => $"{Math.Round(Math.Round(share, 2) * 100)}%";

    /// <summary>Returns the dates of Monday and Sunday in the week of <paramref name="day"/>.</summary>
    public static string Dates(DateTime day) => Wording.Days(Util.MondayOf(day), Util.MondayOf(day).AddDays(6));
}
