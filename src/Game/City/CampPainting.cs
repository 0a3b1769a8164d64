using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.City;

/// <summary>The paintings of the player's camp and its buildings, in the color of his country. Who has none yet sees those without a number.</summary>
public static class CampPainting
{
    /// <summary>A building from near. One that is still small at that level has a picture of its own.</summary>
    public static Texture? Of(CampType house, int level) => Of($"{house}{level}") ?? Of($"{house}");

    /// <param name="view">"Yard", "Drill" or a <see cref="CampType"/>.</param>
    public static Texture? Of(string view) => ResourceManager.getTexture($"CampView/{view}_{Player.ForceId}") ?? ResourceManager.getTexture($"CampView/{view}");

    /// <summary>Those who live there: the soldiers of his country, and the others.</summary>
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
