namespace Hufu.LocalServer.Social;

/// <summary>
/// The way in which a computer player talks. Each computer player always keeps the same temper. The keys of the texts contain the temper's name in
/// capitals, as in LOC_CHATTER_WORLD_EAGER_1.
/// </summary>
internal enum Temper
{
    /// <summary>
    /// The neutral temper. Its name is left out of the keys of its texts: a key is LOC_CHATTER_WORLD_1, not LOC_CHATTER_WORLD_DRY_1. If another
    /// temper has no suitable text, a text of this one is used.
    /// </summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
