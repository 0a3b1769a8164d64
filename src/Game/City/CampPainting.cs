using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.City;

/// <summary>
/// Loads the paintings of the player's camp and its buildings in the color of their country. Players without a country get neutral paintings.
/// </summary>
public static class CampPainting
{
    /// <summary>Returns a close-up of a building. Some buildings look smaller at low levels and have separate pictures for them.</summary>
    public static Texture? Of(CampType house, int level) => Of($"{house}{level}") ?? Of($"{house}");

    /// <param name="view">"Yard", "Drill" or a <see cref="CampType"/>.</param>
    public static Texture? Of(string view) => ResourceManager.getTexture($"CampView/{view}_{Player.ForceId}") ?? ResourceManager.getTexture($"CampView/{view}");

    /// <summary>Returns the sprites of the camp's people: soldiers of the player's country, and civilians.</summary>
    public static Atlas People()
    {
        const string bundle = "camp";
        AssetBundleManager.LoadAssetBundle(bundle);
        var people = new Atlas(bundle);
        if (AssetBundleManager.GetRawAssetBundle(bundle) is { } camp)
        {
            AddAll(camp.LoadAtlas($"soldiers_{Player.ForceId}") ?? camp.LoadAtlas("soldiers"));
            AddAll(camp.LoadAtlas("people"));
        }

        return people;

        void AddAll(Atlas? part)
        {
            foreach (var sprite in part?.Sprites.Values ?? [])
                people.Add(sprite);
        }
    }
}
