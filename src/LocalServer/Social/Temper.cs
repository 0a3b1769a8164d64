namespace Hufu.LocalServer.Social;

/// <summary>The way in which a computer player talks. It never changes. Texts in a certain manner have its name in their key, in capitals.</summary>
internal enum Temper
{
    /// <summary>Uses the texts without such a name.</summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
