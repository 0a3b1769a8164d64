using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.World;

/// <summary>A line that names the city's opponent in a war. Hidden in times of peace.</summary>
public sealed class CityWar : Component
{
    public Label Words;

    public void Show(int city)
    {
        Words.Text = News(city);
        Node.Active = Words.Text.Length > 0;
    }

    /// <summary>
    /// Returns a text that names the city's opponent in a war and says which of the two cities is the attacker. If the city is attacked and also
    /// attacks another city, the text only mentions the attack on this city. If the city isn't at war, the text is empty.
    /// </summary>
    private static string News(int city)
    {
        var world = WorldData.Instance;
        if (world.WarOver(city) is { } attack)
            return Util.Fill("LOC_WORLD_CITY_ATTACKED", Util.CityName(attack.City1));
        var own = world.WorldWars.Values.FirstOrDefault(war => war.IsBetweenCities && war.City1 == city);
        return own == null ? "" : Util.Fill("LOC_WORLD_CITY_ATTACKS", Util.CityName(own.City2));
    }
}
