namespace Hufu.LocalServer.Social;

/// <summary>
/// The way in which a computer player talks. Each computer player always keeps the same temper. The keys of the texts contain the temper's name in
/// capitals, as in LOC_CHATTER_WORLD_EAGER_1.
/// </summary>
internal enum Temper
{
    /// <summary>Computer players with this temper use the general texts. The keys of the general texts contain no temper's name.</summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
