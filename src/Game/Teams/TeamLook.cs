using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Teams;

/// <summary>Formats information about teams, so that all widgets show it in the same way.</summary>
public static class TeamLook
{
    private const int GoldenStars = 5;

    public static string TypeIcon(SoldierType type) => Const.GetHeroTypeIconByStar(GoldenStars, type);

    public static string Clock(int seconds) => Util.ConvertSecondToCdTime(Math.Max(0, seconds), showHour: true, showSecond: true);

    /// <summary>Returns a text that says where a team is and what it is doing.</summary>
    public static string Whereabouts(int team) => $"{Util.GetTeamPosition(team)} · {Util.GetTeamStatus(team, null)}";

    /// <summary>Returns the value of a progress bar, from 0 to 1. The bar is empty if the total is 0.</summary>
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

    /// <summary>Shows the portrait of a hero, or hides the image if there is none.</summary>
    public static void ShowHead(this Image image, HeroHeroData? card)
    {
        image.Node.Active = card != null;
        image.Texture = card == null ? null : ResourceManager.getHeroIconById(card.ID);
    }
}
