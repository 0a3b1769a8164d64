using System.Security.Cryptography;
using System.Text;

namespace Hufu.Game.Core;

/// <summary>Encrypts and decrypts the packaged bundle index with AES-128. The key and the initialization vector are settings of the build.</summary>
public static class AESEncryption
{
    private const int BlockSize = 16;

    /// <summary>Returns the decrypted bytes, or null if the key is wrong or the data is damaged.</summary>
    public static byte[]? Decrypt(byte[] data, string key)
    {
        try
        {
            return Create(key).DecryptCbc(data, StartVector());
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    public static byte[] Encrypt(byte[] data, string key) => Create(key).EncryptCbc(data, StartVector());

    /// <summary>A key of the wrong length is truncated or padded with zeros.</summary>
    private static Aes Create(string key)
    {
        var aes = Aes.Create();
        var bytes = Encoding.UTF8.GetBytes(key);
        Array.Resize(ref bytes, BlockSize);
        aes.Key = bytes;
        return aes;
    }

    private static byte[] StartVector()
    {
        var vector = Convert.FromBase64String(BuildConfig.Instance.PackageIndexVector);
        Array.Resize(ref vector, BlockSize);
        return vector;
    }
}
