using System.Globalization;

namespace Hufu.Protocol;

/// <summary>
/// The key that scrambles the bodies of the frames that a client sends. Client and servers must use the same key. To replace the built-in one, set
/// the environment variable <see cref="Setting"/> to eight hexadecimal digits.
/// </summary>
public static class ScramblerKey
{
    public const string Setting = "HUFU_SCRAMBLER_KEY";

    private const uint BuiltIn = 0x5A17C39E;

    public static uint Value { get; set; } =
        uint.TryParse(Environment.GetEnvironmentVariable(Setting), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var key)
            ? key
            : BuiltIn;
}
