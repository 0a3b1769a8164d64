using System.Globalization;

namespace Hufu.Protocol;

/// <summary>
/// The number that scrambles the bodies of the frames a client sends. Servers hold the same one, so it is a setting:
/// the environment variable <see cref="Setting"/>, eight hexadecimal digits, replaces the built-in value.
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
