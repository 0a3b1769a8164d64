namespace Hufu.LocalServer.Social;

/// <summary>
/// The way in which a computer player talks in the chat. The temper of a computer player never changes. If a text only suits one temper, the text's
/// key contains the name of this temper, for example LOC_CHATTER_WORLD_EAGER_1.
/// </summary>
internal enum Temper
{
    /// <summary>
    /// A neutral way of talking. Computer players with another temper also use the neutral texts if there are no texts for their own temper. The keys
    /// of the neutral texts don't contain the name of a temper, for example LOC_CHATTER_WORLD_1.
    /// </summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
