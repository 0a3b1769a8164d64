namespace Hufu.LocalServer.Social;

/// <summary>
/// The way in which a computer player talks. Each computer player always keeps the same temper. For example, LOC_CHATTER_WORLD_EAGER_1 is a text for
/// eager players.
/// </summary>
internal enum Temper
{
    /// <summary>The neutral temper. Its texts suit everyone, for example LOC_CHATTER_WORLD_1.</summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
