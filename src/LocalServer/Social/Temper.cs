namespace Hufu.LocalServer.Social;

/// <summary>
/// The way in which a computer player talks. Each computer player always keeps the same temper. The keys of the texts contain the temper's name in
/// capitals, as in LOC_CHATTER_WORLD_EAGER_1.
/// </summary>
internal enum Temper
{
    /// <summary>
    /// The neutral temper. The keys of its texts contain no temper's name, for example LOC_CHATTER_WORLD_1. Its texts are also used for computer
    /// players with another temper, if that temper has no suitable text.
    /// </summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
