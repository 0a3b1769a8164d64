using Hufu.Game.Core;

namespace Hufu.Game.State;

/// <summary>For how long a card pays its gold of the day.</summary>
/// <param name="End">The moment from which on it has run out; 0 if it was never bought.</param>
/// <param name="LastClaim">When its gold was last taken.</param>
public readonly record struct CardTerm(uint End, uint LastClaim)
{
    public bool Runs => Util.IsWeekCardExpired(End);

    public bool IsClaimedToday => Runs && Util.IsTodayFiveAfter(Util.ConvertDateTime(LastClaim));
}
