using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>Provides a picture for each type of resource. It shows the camp building that produces the resource.</summary>
public static class ResourcePainting
{
    public static Texture? Of(ResourceType type) => CampPainting.Of($"{HouseOf(type)}");

    private static CampType HouseOf(ResourceType type) => type switch
    {
        ResourceType.RESOURCE_WOOD => CampType.WoodCamp,
        ResourceType.RESOURCE_STONE => CampType.StoneCamp,
        ResourceType.RESOURCE_IRON => CampType.IronCamp,
        _ => CampType.FarmlandCamp,
    };
}
