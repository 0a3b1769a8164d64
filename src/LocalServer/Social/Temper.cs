namespace Hufu.LocalServer.Social;

/// <summary>
/// The way in which a computer player talks. Each computer player always keeps the same temper. The keys of the texts contain the temper's name in
/// capitals, as in LOC_CHATTER_WORLD_EAGER_1.
/// </summary>
internal enum Temper
{
    /// <summary>
    /// The neutral temper. The keys of its texts contain no temper's name. Computer players with another temper use these texts if there are none for
    /// their own.
    /// </summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
