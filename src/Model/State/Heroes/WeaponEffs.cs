using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>A random effect of a piece of equipment.</summary>
public sealed record WeaponEffs(int Index, CommonEffect Eff, int Color)
{
    internal static WeaponEffs Of(EquipEffect effect) => new(effect.Idx, effect.Eff ?? new CommonEffect(), effect.Color);
}
