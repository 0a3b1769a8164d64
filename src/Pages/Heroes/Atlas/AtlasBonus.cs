using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A bonus for all of the player's heroes. The player gets one for each hero that they activate in the atlas, the catalog of all heroes.
/// </summary>
public readonly record struct AtlasBonus(BuffEffect Effect)
{
    public string Name => Util._T(EffectEffectTable.Instance.findByID(Effect.Id)?.Name ?? "");

    public string Amount => Effect.Type is COEffectType.PHYSICAL_DEF or COEffectType.CURL_DEF ? $"{Effect.Addition:0.00}%" : $"{Effect.Addition:0}";

    public static AtlasBonus? Of(int heroClass) => EffectData.Instance.getAtlasInfoByClass(heroClass) is { } row ? new(BuffEffect.Parse(row.effects)) : null;

    /// <summary>Returns the player's bonuses, with one total for each attribute: two bonuses of 3 strength become one of 6.</summary>
    public static IEnumerable<AtlasBonus> Sums() =>
        from source in EffectData.Instance.PlayerBuffData
        where source.Type == EffectData.BuffType.Atlas
        let effect = BuffEffect.Parse(EffectAtlasTable.Instance.findById(source.BuffId[0])!.effects)
        group effect by effect.Id into same
        select new AtlasBonus(same.First() with { Addition = same.Sum(static effect => effect.Addition) });
}
