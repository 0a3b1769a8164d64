using System.Globalization;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>A training duel that starts with a short talk: the opponent says a line, and the player's hero replies.</summary>
public sealed class VSActionStartN1 : VSActionStart
{
    /// <summary>Name of the opponent's picture, such as "npc5".</summary>
    public string NpcName { get; set; } = "";

    /// <summary>Text key of the opponent's line.</summary>
    public string NpcDialog { get; set; } = "";

    /// <summary>Text key of the line with which the player's hero answers the opponent.</summary>
    public string EndDialog { get; set; } = "";

    public override void Show()
    {
        var hero = HeroHeroTable.Instance.findById(Player.SelectedHero)?.Class ?? Player.Heroes.FirstOrDefault()?.BaseHeroData.Class ?? 0;
        Dialog = [NpcDialog, .. Dialog, EndDialog];
        Paint = [NpcName, .. Paint, string.Create(CultureInfo.InvariantCulture, $"hero{hero}")];
        base.Show();
    }
}
