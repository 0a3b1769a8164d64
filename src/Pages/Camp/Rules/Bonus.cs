using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Camp;

/// <summary>
/// A bonus for a value of the camp, such as the output of the market. It comes from cities, the player's title, the hero atlas and advisers.
/// </summary>
internal readonly record struct Bonus(float Percent, int Flat)
{
    public const int MarketOutput = 11;
    public const int FarmlandOutput = 12;
    public const int BuildingTime = 30;

    private const int Recruits = 9;
    private const int MoreRecruits = 10;

    /// <summary>The bonus for the number of soldiers that the barracks recruit at a time.</summary>
    public static Bonus OfSoldiers => new(Of(Recruits).Percent + Of(MoreRecruits).Percent, Of(Recruits).Flat + Of(MoreRecruits).Flat);

    public bool IsNone => this == default;

    public static Bonus Of(int effect)
    {
        EffectData.Instance.GetBuffValueBuId(effect, out var percent, out var flat);
        return new Bonus(percent, flat);
    }

    public float Raise(float plain) => plain * (1 + Percent) + Flat;

    /// <summary>Returns the part of a value that comes from the bonus.</summary>
    /// <param name="raised">The value including the bonus.</param>
    public int ShareOf(int raised) => (int)(Percent * (raised - Flat) / (Percent + 1) + Flat);

    /// <summary>Returns the percentage if there is one, otherwise the flat amount.</summary>
    public override string ToString() => Percent != 0 ? Util.GetPercentageByValue(Percent) : Flat.ToString();
}
