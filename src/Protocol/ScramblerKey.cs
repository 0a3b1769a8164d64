using System.Globalization;

namespace Hufu.Protocol;

/// <summary>
/// The key that scrambles the bodies of the frames that a client sends. It has to be the same on the servers, so it can be changed: the environment
/// variable <see cref="Setting"/>, with eight hexadecimal digits, replaces the built-in value.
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
