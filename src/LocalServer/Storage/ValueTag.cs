namespace Hufu.LocalServer.Storage;

/// <summary>The first byte of every stored value. With it a reader passes over what it doesn't know. Files depend on the numbers.</summary>
internal enum ValueTag : byte
{
    Null = 0,
    Integer = 1,
    Real = 2,

    /// <summary>A length and as many bytes: a text or a message.</summary>
    Bytes = 3,

    /// <summary>A count and as many values.</summary>
    List = 4,

    /// <summary>A count and as many names, each with its value.</summary>
    Fields = 5,
}
