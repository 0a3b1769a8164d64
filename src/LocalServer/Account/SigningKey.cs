using System.Security.Cryptography;

namespace Hufu.LocalServer.Account;

/// <summary>
/// The secret key with which the servers sign payments and other texts. The key is stored, so that the signatures are still valid after a restart.
/// </summary>
internal sealed class SigningKey : RealmPart
{
    private const int Length = 32;

    public byte[] Bytes { get; private set; } = [];

    public override void Begin() => Bytes = RandomNumberGenerator.GetBytes(Length);
}
