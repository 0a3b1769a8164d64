namespace Hufu.LocalServer.Storage;

/// <summary>
/// The first byte of every stored value, which lets a reader skip unknown values. These numbers are stored in files and must not change.
/// </summary>
internal enum ValueTag : byte
{
    Null = 0,
    Integer = 1,
    Real = 2,

    /// <summary>A string or a message. The tag is followed by the length in bytes, and then by the bytes themselves.</summary>
    Bytes = 3,

    /// <summary>A list. The tag is followed by the number of values, and then by the values themselves.</summary>
    List = 4,

    /// <summary>An object with named fields. The tag is followed by the number of fields, and then by the name and the value of each field.</summary>
    Fields = 5,
}
