using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Quests;

/// <summary>One attribute of a hero, with the experience towards its next point.</summary>
public sealed class QuestResultItemPropertyUp : Component
{
    private const int Room = 24;

    public Label TitleLabel;
    public Label Level;
    public Label Add;
    public Label Num;
    public ProgressBar Progress;
    public Effect Rise;

    private HeroTrait trait;
    private int innate;
    private int level;
    private int gathered;
    private int uncounted;

    /// <summary>Experience needed to get from the current level to the next one; 0 at the highest level.</summary>
    private int Need => trait.Need(level) ?? 0;

    /// <summary>Shows the attribute as it was before the work. Subtracts the gain, because the hero's data already includes it.</summary>
    public void InitProperty(LocalHeroData hero, HeroTrait attribute, int gain)
    {
        trait = attribute;
        uncounted = gain;
        Rise.Node.Active = false;
        level = trait.Level(hero);
        innate = trait.Value(hero) - level;
        gathered = trait.Exp(hero) - gain;
        while (gathered < 0 && level > 0)
        {
            level--;
            gathered += Need;
        }

        TitleLabel.Text = Util.sGetHeroPropertyName(trait.Type);
        Add.Text = HeroTexts.Promotion(gain);
        Show();
    }

    /// <summary>Adds one point to the displayed experience. Does nothing if the whole gain is already shown.</summary>
    public void UpdateProperty()
    {
        if (uncounted == 0)
            return;
        uncounted--;
        if (++gathered == Need)
        {
            level++;
            gathered = 0;
            Rise.Node.Active = true;
            Rise.Restart();
        }

        Show();
    }

    private void Show()
    {
        Level.Text = $"{innate + level}";
        Progress.Value = Need > 0 ? (float)gathered / Need : 1;
        Span<char> text = stackalloc char[Room];
        text.TryWrite($"{gathered}/{Need}", out var length);
        Num.SetText(Need > 0 ? text[..length] : []);
    }
}
