using System.Security.Cryptography;
using System.Text;

namespace Hufu.Game.Core;

/// <summary>AES-128 as the packaged bundle index has it. Key and start vector are settings of the build.</summary>
public static class AESEncryption
{
    private const int BlockSize = 16;

    /// <summary>The plain bytes, or null when the key is another one or the data is damaged.</summary>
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

    /// <summary>A key of another length is cut, or filled up with zeros.</summary>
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
