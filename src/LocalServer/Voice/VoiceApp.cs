using System.Security.Cryptography;
using System.Text;

namespace Hufu.LocalServer.Voice;

/// <summary>Credentials of an application that uses the voice service.</summary>
/// <param name="Id">A decimal number.</param>
/// <param name="Key">A secret key of 32 hexadecimal digits. Clients sign their user ids with this key. The signature proves to the voice service that
/// a client belongs to the application.</param>
public sealed record VoiceApp(string Id = "", string Key = "")
{
    internal static bool IsKnown(LocalWorldOptions options, string user, string proof) =>
        options.VoiceApp.Proves(user, proof) || options.VoiceRoomApp.Proves(user, proof);

    private bool Proves(string user, string proof)
    {
        var right = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes(Id + user)));
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(right), Encoding.ASCII.GetBytes(proof));
    }
}
