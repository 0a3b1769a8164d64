using System.Globalization;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>The opponent speaks first, and the player's hero last.</summary>
public sealed class VSActionStartN1 : VSActionStart
{
    /// <summary>Who speaks the opponent's line.</summary>
    public string NpcName { get; set; } = "";

    /// <summary>Key of that line.</summary>
    public string NpcDialog { get; set; } = "";

    /// <summary>Key of what the player's hero says to it.</summary>
    public string EndDialog { get; set; } = "";

    public override void Show()
    {
        var hero = HeroHeroTable.Instance.findById(Player.SelectedHero)?.Class ?? Player.Heroes.FirstOrDefault()?.BaseHeroData.Class ?? 0;
        Dialog = [NpcDialog, .. Dialog, EndDialog];
        Paint = [NpcName, .. Paint, string.Create(CultureInfo.InvariantCulture, $"hero{hero}")];
        base.Show();
    }
}
