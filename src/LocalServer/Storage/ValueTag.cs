namespace Hufu.LocalServer.Storage;

/// <summary>
/// The first byte of every stored value, which lets a reader skip unknown values. These numbers are stored in files and must not change.
/// </summary>
internal enum ValueTag : byte
{
    Null = 0,
    Integer = 1,
    Real = 2,

    /// <summary>A length and this many bytes: a string or a message.</summary>
    Bytes = 3,

    /// <summary>A count and this many values.</summary>
    List = 4,

    /// <summary>A count and this many names, each followed by its value.</summary>
    Fields = 5,
}
