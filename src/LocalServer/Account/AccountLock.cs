using System.Security.Cryptography;
using System.Text;

namespace Hufu.LocalServer.Account;

/// <summary>Turns an account's key into something that the file may hold: it fits the key, and leads nobody back to it.</summary>
internal static class AccountLock
{
    private const int SaltLength = 16;
    private const int DigestLength = 32;

    /// <summary>Clients have slowed a password down before they send what they made from it.</summary>
    private const int Rounds = 10_000;

    public static byte[] Make(string key) => Make(key, RandomNumberGenerator.GetBytes(SaltLength));

    public static bool Fits(byte[] made, string key) => CryptographicOperations.FixedTimeEquals(made, Make(key, made[..SaltLength]));

    private static byte[] Make(string key, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(key), salt, Rounds, HashAlgorithmName.SHA256, DigestLength)];
}
