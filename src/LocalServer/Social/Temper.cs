namespace Hufu.LocalServer.Social;

/// <summary>How a computer ruler talks, all his life. The texts in his own manner bear its name in capitals.</summary>
internal enum Temper
{
    /// <summary>Speaks the texts without such a name.</summary>
    Dry,
    Eager,
    Terse,
    Proud,
    Helpful,
    Worried,
}
