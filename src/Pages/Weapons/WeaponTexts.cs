using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>Texts for weapons and their effects.</summary>
internal static class WeaponTexts
{
    /// <summary>Returns the name of a weapon in the color of its quality.</summary>
    public static string Name(WeaponBasicData kind) => $"{Const.GetWeaponColorByQuality((int)kind.Quality)}{Util._T(kind.Name)}[-]";

    public static string Part(WeaponPartType part) => Util._T(WeaponWearTable.Instance.findByType(part)?.Name ?? "");

    public static string Effect(int id) => Util._T(EffectEffectTable.Instance.findByID(id)?.Name ?? "");

    public static string Amount(CommonEffect effect) => Wording.Gain(effect.Valuemult, Points(effect));

    /// <summary>
    /// Returns the value of an effect as an integer. The value is rounded up if the effect increases an attribute such as strength, and otherwise to
    /// the nearest integer.
    /// </summary>
    public static int Points(CommonEffect effect) =>
        (int)(BuffEffect.Of(effect).IsForAttributes ? MathF.Ceiling(effect.Valueadd) : MathF.Round(effect.Valueadd));
}
