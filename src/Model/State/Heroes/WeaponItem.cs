using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>A piece of equipment owned by the player. Every update from the server replaces the whole object.</summary>
public sealed class WeaponItem(EquipData record)
{
    public long Id { get; } = (long)record.Id;

    /// <summary>Id of the hero who has equipped it; 0 if there is none.</summary>
    public long HeroUid { get; } = (long)record.Herouid;

    public int EquipId { get; } = (int)record.Equipid;

    public int Star { get; } = (int)record.Star;

    public int Strengthen { get; } = (int)record.Strengthen;

    public CommonEffect? FEffect { get; } = record.Feff;

    /// <summary>The effect that increases with the strengthening level.</summary>
    public CommonEffect? SEffect { get; } = record.Seff;

    public List<WeaponEffs> Effects { get; } = [.. record.Teffs.Select(WeaponEffs.Of)];

    /// <summary>A new effect that the player can still reject. <see cref="PreEffects"/> contains several such effects.</summary>
    public WeaponEffs? PreEffect { get; } = record.Preeff is { } effect ? WeaponEffs.Of(effect) : null;

    public List<WeaponEffs> PreEffects { get; } = [.. record.Preeffs.Select(WeaponEffs.Of)];

    /// <summary>The effects that stay the same when the equipment is recast.</summary>
    public List<int> Locks { get; } = [.. record.Locks];

    /// <summary>Number of times that the equipment was recast.</summary>
    public int ReCaset { get; } = (int)record.Recaset;

    public WeaponBasicData? BaseWeaponData { get; } = WeaponBasicTable.Instance.findById((int)record.Equipid);

    /// <summary>Returns all effects that the equipment has on its hero.</summary>
    internal IEnumerable<CommonEffect> AllEffects() =>
        Effects.Select(static effect => effect.Eff).Append(FEffect).Append(SEffect).OfType<CommonEffect>();
}
