using Hufu.Game.Core;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>What the pages of the search for talent read off a week.</summary>
internal static class TalentWeeks
{
    /// <summary>The first hero among the things of the week's own award.</summary>
    public static HeroHeroData? Hero(this TalentSeekWeekData week) =>
        Util.GetCommonAwardData(week.WeekAwardID)?.Find(static thing => thing.Type == AwardItemType.HERO) is { } hero
            ? HeroHeroTable.Instance.findById(hero.Id)
            : null;

    public static int AwardsTaken(this TalentSeekWeekData week) =>
        Enumerable.Range(0, week.Conditions.Length).Count(place => IsTaken(Value(week.AwardKey), place));

    /// <summary>In points; each award that was taken lowers it.</summary>
    public static int Price(this TalentSeekWeekData week) =>
        (int)MathF.Ceiling((week.Conditions.Length - week.AwardsTaken()) * week.WeekAwardPrice / (float)week.Conditions.Length);

    public static string Percent(float share) => $"{Math.Round(Math.Round(share, 2) * 100)}%";

    /// <summary>The Monday and the Sunday around a day.</summary>
    public static string Dates(DateTime day) => Wording.Days(Util.MondayOf(day), Util.MondayOf(day).AddDays(6));
}
