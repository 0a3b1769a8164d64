using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>One piece of equipment that the player owns. The server replaces it as a whole.</summary>
public sealed class WeaponItem(EquipData record)
{
    public long Id { get; } = (long)record.Id;

    /// <summary>The hero that wears it, 0 for none.</summary>
    public long HeroUid { get; } = (long)record.Herouid;

    public int EquipId { get; } = (int)record.Equipid;

    public int Star { get; } = (int)record.Star;

    public int Strengthen { get; } = (int)record.Strengthen;

    /// <summary>The basic effect.</summary>
    public CommonEffect? FEffect { get; } = record.Feff;

    /// <summary>The effect that grows as the piece is strengthened.</summary>
    public CommonEffect? SEffect { get; } = record.Seff;

    public List<WeaponEffs> Effects { get; } = [.. record.Teffs.Select(WeaponEffs.Of)];

    /// <summary>An effect that the player can still refuse, as are the next.</summary>
    public WeaponEffs? PreEffect { get; } = record.Preeff is { } effect ? WeaponEffs.Of(effect) : null;

    public List<WeaponEffs> PreEffects { get; } = [.. record.Preeffs.Select(WeaponEffs.Of)];

    /// <summary>The effects that a recast leaves alone.</summary>
    public List<int> Locks { get; } = [.. record.Locks];

    /// <summary>How often the piece was recast.</summary>
    public int ReCaset { get; } = (int)record.Recaset;

    public WeaponBasicData? BaseWeaponData { get; } = WeaponBasicTable.Instance.findById((int)record.Equipid);

    /// <summary>Everything that the piece gives its wearer.</summary>
    internal IEnumerable<CommonEffect> AllEffects() =>
        Effects.Select(static effect => effect.Eff).Append(FEffect).Append(SEffect).OfType<CommonEffect>();
}
