using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Teams;

/// <summary>What all widgets of teams show in the same way.</summary>
public static class TeamLook
{
    private const int GoldenStars = 5;

    public static string TypeIcon(SoldierType type) => Const.GetHeroTypeIconByStar(GoldenStars, type);

    public static string Clock(int seconds) => Util.ConvertSecondToCdTime(Math.Max(0, seconds), showHour: true, showSecond: true);

    /// <summary>Where a team is and what it does.</summary>
    public static string Whereabouts(int team) => $"{Util.GetTeamPosition(team)} · {Util.GetTeamStatus(team, null)}";

    /// <summary>For a bar: it is empty when there is no whole, and never more than full.</summary>
    public static float Share(long part, long whole) => whole > 0 ? Math.Min(1, (float)part / whole) : 0;

    public static void ShowSoldiers(long current, long total, Label text, ProgressBar bar)
    {
        text.Text = $"{current}/{total}";
        bar.Value = Share(current, total);
    }

    public static void ShowHeroes(this TeamHeroEntry[] cards, LocalTeamInfo? team)
    {
        for (var place = 0; place < cards.Length; place++)
            cards[place].InitData(team?.Team[place]);
    }

    /// <summary>Shows the head of a hero's card; nothing for none.</summary>
    public static void ShowHead(this Image image, HeroHeroData? card)
    {
        image.Node.Active = card != null;
        image.Texture = card == null ? null : ResourceManager.getHeroIconById(card.ID);
    }
}
