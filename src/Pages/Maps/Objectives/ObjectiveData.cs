using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Pages.Maps;

/// <summary>
/// A main objective of a country. There are three kinds: recruiting a hero, holding a city, and raising the player's headquarters to a level. Each
/// country has six objectives.
/// </summary>
/// <param name="Place">Index among the objectives of its country, from 0.</param>
/// <param name="Painting">Background picture.</param>
/// <param name="HeroClass">The hero to recruit; 0 for other objectives.</param>
public sealed record ObjectiveData(int Force, int Place, string Painting, int HeroClass = 0, int City = 0, int Headquarters = 0)
{
    public static IReadOnlyList<ObjectiveData> ObjectiveDatas { get; } =
    [
        new(3, 0, "study", 38), new(3, 1, "training", 82), new(3, 2, "city_farm", Headquarters: 10),
        new(3, 3, "palace", City: 1), new(3, 4, "wall", City: 16), new(3, 5, "battle_river", City: 7),
        new(5, 0, "hut", 79), new(5, 1, "road", 23), new(5, 2, "city_farm", City: 25),
        new(5, 3, "dock", City: 7), new(5, 4, "battle_siege", City: 2), new(5, 5, "palace", City: 1),
        new(6, 0, "study", 178), new(6, 1, "city_mansion", 26), new(6, 2, "camp", Headquarters: 10),
        new(6, 3, "battle_river", City: 7), new(6, 4, "battle_fire", City: 8), new(6, 5, "battle_siege", City: 14),
    ];

    public bool IsReached
    {
        get
        {
            if (HeroClass != 0)
                return Player.IsGetHeroByClass(HeroClass) != null;
            if (City != 0)
                return WorldFacts.City(City)?.Force == Force;
            return Player.CampData.LevelOf(CampType.BaseCamp) >= Headquarters;
        }
    }

    /// <summary>Text that describes the progress and what the player can do.</summary>
    public string State
    {
        get
        {
            if (HeroClass != 0)
                return Util._T("LOC_WORLD_OBJECTIVE_BY_HERO");
            if (City != 0)
                return Util.Fill("LOC_WORLD_OBJECTIVE_BY_COUNTRY", ForceLook.Name(WorldFacts.City(City)?.Force ?? 0));
            return Util.Fill("LOC_WORLD_OBJECTIVE_BY_CAMP", Player.CampData.LevelOf(CampType.BaseCamp));
        }
    }

    public string BtnSprite => $"{Force}_bottom{Place + 1}";

    public string NameSprite => $"{Force}_top{Place + 1}";

    public string NameText => $"LOC_WORLD_OBJECTIVE_NAME_FORCE{Force}_{Place}";

    public string DescText => $"LOC_WORLD_OBJECTIVE_DESC_FORCE{Force}_{Place}";

    public string TargetText => $"LOC_WORLD_OBJECTIVE_TARGET_FORCE{Force}_{Place}";
}
