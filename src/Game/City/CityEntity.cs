using Hufu.Engine;

namespace Hufu.Game.City;

/// <summary>The town itself.</summary>
public sealed class CityEntity : Component
{
    /// <summary>In the order of their kinds.</summary>
    public CityBuilding[] Buildings;

    public bool IsLoaded => true;
}
