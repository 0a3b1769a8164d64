using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;

namespace Hufu.Pages.City;

/// <summary>A city's development level in one field, such as farming. Some layouts also have a bar for the progress to the next level.</summary>
public sealed class CityInfoDevelopment : Component
{
    public Label LevelLabel;
    public Label? NumberLabel;
    public ProgressBar? Bar;

    public void Clear()
    {
        LevelLabel.Text = CityInfoUI.Unknown;
        NumberLabel?.Text = CityInfoUI.Unknown;
        Bar?.Value = 0;
    }

    public void Show(int points)
    {
        var development = Development.Capped(points);
        LevelLabel.Text = Wording.Level(development.Level);
        NumberLabel?.Text = development.ToString();
        Bar?.Value = development.Share;
    }
}
