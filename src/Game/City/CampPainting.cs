using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.City;

/// <summary>The paintings of the player's camp and its buildings, in the color of his country. Who has none yet sees those without a number.</summary>
public static class CampPainting
{
    /// <param name="view">"Yard", "Valley" or a <see cref="NetMsg.CampType"/>.</param>
    public static Texture? Of(string view) => ResourceManager.getTexture($"CampView/{view}_{Player.ForceId}") ?? ResourceManager.getTexture($"CampView/{view}");

    /// <summary>Those who live there.</summary>
    public static Atlas? People()
    {
        const string bundle = "camp";
        AssetBundleManager.LoadAssetBundle(bundle);
        var camp = AssetBundleManager.GetRawAssetBundle(bundle);
        return camp?.LoadAtlas($"people_{Player.ForceId}") ?? camp?.LoadAtlas("people");
    }
}
