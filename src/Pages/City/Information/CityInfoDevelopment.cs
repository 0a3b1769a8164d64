using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.City;

/// <summary>The level of a city in one field, with a bar of the way to the next.</summary>
public sealed class CityInfoDevelopment : Component
{
    public Label LevelLabel;
    public Label NumberLabel;
    public ProgressBar Bar;

    public void Clear() => (LevelLabel.Text, NumberLabel.Text, Bar.Value) = (CityInfoUI.Unknown, CityInfoUI.Unknown, 0);

    public void Show(int points)
    {
        var development = Development.Capped(points);
        (LevelLabel.Text, NumberLabel.Text, Bar.Value) = (Wording.Level(development.Level), development.ToString(), development.Share);
    }
}
