/*
 * Turns a resource type into its sprite name; wood, stone and iron have their own, and every other
 * value gets the provision sprite.
 */
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>The sprites of the four resources.</summary>
internal static class ResourceIcons
{
    public static string Of(ResourceType kind) => kind switch
    {
        ResourceType.RESOURCE_WOOD => "CommonWood",
        ResourceType.RESOURCE_STONE => "CommonStone",
        ResourceType.RESOURCE_IRON => "CommonIron",
        _ => "CommonProvision",
    };
}
