using System.Security.Cryptography;
using System.Text;

namespace Hufu.LocalServer.Account;

/// <summary>Hashes an account's key before it is saved. The servers can then check a key, but nobody can read the key from the saved file.</summary>
internal static class AccountLock
{
    private const int SaltLength = 16;
    private const int DigestLength = 32;

    /// <summary>
    /// Number of rounds of the hash function. A low number is enough, because clients already apply a slow hash to the password before sending it.
    /// </summary>
    private const int Rounds = 10_000;

    public static byte[] Make(string key) => Make(key, RandomNumberGenerator.GetBytes(SaltLength));

    public static bool Fits(byte[] made, string key) => CryptographicOperations.FixedTimeEquals(made, Make(key, made[..SaltLength]));

    private static byte[] Make(string key, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(key), salt, Rounds, HashAlgorithmName.SHA256, DigestLength)];
}
