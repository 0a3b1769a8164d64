using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;

namespace Hufu.Pages.City;

/// <summary>The level of a city in one field; where there is room, with a bar of the way to the next.</summary>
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
