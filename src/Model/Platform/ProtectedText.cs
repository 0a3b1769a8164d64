using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Platform;

/// <summary>
/// Encrypts secrets before they are saved in the preferences, which are plain text. The key is in a separate file that only its owner can read, so a
/// copy of the preferences reveals nothing.
/// </summary>
public static class ProtectedText
{
    private const int KeyLength = 32;
    private const int NonceLength = 12;
    private const int TagLength = 16;

    /// <summary>
    /// Temporary key, used if the key file can't be read or written. Secrets that it has encrypted can't be decrypted after a restart.
    /// </summary>
    private static byte[]? unsavedKey;

    private static string KeyPath => Path.Combine(Machine.DataFolder, "key");

    /// <summary>Encrypts a secret.</summary>
    /// <param name="text">The secret.</param>
    /// <param name="reader">Name of the server that the secret is for. <see cref="Unprotect"/> needs the same name.</param>
    public static string Protect(string text, string reader = "")
    {
        if (text.Length == 0)
            return "";
        var plain = Encoding.UTF8.GetBytes(text);
        var box = new byte[NonceLength + TagLength + plain.Length];
        var (nonce, tag, secret) = Parts(box);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(ReadKey() ?? MakeKey(), TagLength);
        cipher.Encrypt(nonce, plain, secret, tag, Encoding.UTF8.GetBytes(reader));
        return Convert.ToBase64String(box);
    }

    /// <summary>
    /// Decrypts a secret. Returns an empty text if the secret was changed, or if it was encrypted on another machine or for another server.
    /// </summary>
    /// <param name="text">The encrypted secret.</param>
    /// <param name="reader">Name of the server that the secret is for. Must be the name that was passed to <see cref="Protect"/>.</param>
    public static string Unprotect(string text, string reader = "")
    {
        try
        {
            var box = Convert.FromBase64String(text);
            if (box.Length <= NonceLength + TagLength || ReadKey() is not { } key)
                return "";
            var (nonce, tag, secret) = Parts(box);
            var plain = new byte[secret.Length];
            using var cipher = new AesGcm(key, TagLength);
            cipher.Decrypt(nonce, secret, tag, plain, Encoding.UTF8.GetBytes(reader));
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            Log.Warning("A protected setting can't be read and counts as empty.");
            return "";
        }
    }

    /// <summary>
    /// Returns the key with which the game logs in to an account that has no password. Each machine has a different key for the same account.
    /// </summary>
    public static string KeyFor(string userName) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(ReadKey() ?? MakeKey(), Encoding.UTF8.GetBytes($"account:{userName}")));

    private static SealedParts Parts(byte[] all) =>
        new(all.AsSpan(0, NonceLength), all.AsSpan(NonceLength, TagLength), all.AsSpan(NonceLength + TagLength));

    /// <summary>
    /// Returns the key, or null if a new key must be created. If the key file exists but can't be read now, returns a temporary key instead of null.
    /// Otherwise, the caller would replace the file, and all saved secrets would be lost.
    /// </summary>
    private static byte[]? ReadKey()
    {
        try
        {
            return File.Exists(KeyPath) && File.ReadAllBytes(KeyPath) is { Length: KeyLength } key ? key : unsavedKey;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
            return unsavedKey ??= RandomNumberGenerator.GetBytes(KeyLength);
        }
    }

    private static byte[] MakeKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeyLength);
        try
        {
            Save(key);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
            unsavedKey = key;
        }

        return key;
    }

    private static void Save(byte[] key)
    {
        Directory.CreateDirectory(Machine.DataFolder);
        File.Delete(KeyPath);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(KeyPath, options);
        file.Write(key);
    }

    private readonly ref struct SealedParts(Span<byte> nonce, Span<byte> tag, Span<byte> secret)
    {
        private readonly Span<byte> nonce = nonce;
        private readonly Span<byte> tag = tag;
        private readonly Span<byte> secret = secret;

        public void Deconstruct(out Span<byte> nonce, out Span<byte> tag, out Span<byte> secret)
        {
            nonce = this.nonce;
            tag = this.tag;
            secret = this.secret;
        }
    }
}
