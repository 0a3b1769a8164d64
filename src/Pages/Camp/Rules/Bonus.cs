using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Camp;

/// <summary>What cities, title, atlas and advisers add to a figure of the camp.</summary>
/// <param name="Percent">A fraction: 0.1 is ten per cent.</param>
internal readonly record struct Bonus(float Percent, int Flat)
{
    public const int MarketOutput = 11;
    public const int FarmlandOutput = 12;
    public const int BuildingTime = 30;

    private const int Recruits = 9;
    private const int MoreRecruits = 10;

    /// <summary>More soldiers in each batch.</summary>
    public static Bonus OfSoldiers => new(Of(Recruits).Percent + Of(MoreRecruits).Percent, Of(Recruits).Flat + Of(MoreRecruits).Flat);

    public bool IsNone => this == default;

    public static Bonus Of(int effect)
    {
        EffectData.Instance.GetBuffValueBuId(effect, out var percent, out var flat);
        return new Bonus(percent, flat);
    }

    public float Raise(float plain) => plain * (1 + Percent) + Flat;

    /// <summary>How much of a raised number is the bonus.</summary>
    public int ShareOf(int raised) => (int)(Percent * (raised - Flat) / (Percent + 1) + Flat);

    /// <summary>The percentage when there is one, else the flat amount.</summary>
    public override string ToString() => Percent != 0 ? Util.GetPercentageByValue(Percent) : Flat.ToString();
}
