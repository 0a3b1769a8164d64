using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>A piece of equipment that the player owns. When the server changes the equipment, a new object replaces this one.</summary>
public sealed class WeaponItem(EquipData record)
{
    public long Id { get; } = (long)record.Id;

    /// <summary>Id of the hero who is wearing the equipment; 0 if there is none.</summary>
    public long HeroUid { get; } = (long)record.Herouid;

    public int EquipId { get; } = (int)record.Equipid;

    public int Star { get; } = (int)record.Star;

    public int Strengthen { get; } = (int)record.Strengthen;

    public CommonEffect? FEffect { get; } = record.Feff;

    /// <summary>The second main effect.</summary>
    public CommonEffect? SEffect { get; } = record.Seff;

    public List<WeaponEffs> Effects { get; } = [.. record.Teffs.Select(WeaponEffs.Of)];

    /// <summary>
    /// Not used: always null, because the local servers never send a value for this property. The new random effects are in <see cref="PreEffects"/>.
    /// </summary>
    public WeaponEffs? PreEffect { get; } = record.Preeff is { } effect ? WeaponEffs.Of(effect) : null;

    /// <summary>New random effects that the player can accept or reject.</summary>
    public List<WeaponEffs> PreEffects { get; } = [.. record.Preeffs.Select(WeaponEffs.Of)];

    /// <summary>
    /// The random effects that the player has locked, each identified by its <see cref="WeaponEffs.Index"/>. Recasting doesn't change locked effects.
    /// </summary>
    public List<int> Locks { get; } = [.. record.Locks];

    /// <summary>How many times the player has recast the equipment.</summary>
    public int ReCaset { get; } = (int)record.Recaset;

    public WeaponBasicData? BaseWeaponData { get; } = WeaponBasicTable.Instance.findById((int)record.Equipid);

    /// <summary>Returns all effects of the equipment: the two main effects and the random ones.</summary>
    internal IEnumerable<CommonEffect> AllEffects() =>
        Effects.Select(static effect => effect.Eff).Append(FEffect).Append(SEffect).OfType<CommonEffect>();
}
