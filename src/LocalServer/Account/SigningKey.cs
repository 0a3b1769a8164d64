using System.Security.Cryptography;

namespace Hufu.LocalServer.Account;

/// <summary>
/// The key for the realm's signatures. The key is stored, because payments that were signed before a restart must still be valid after it.
/// </summary>
internal sealed class SigningKey : RealmPart
{
    private const int Length = 32;

    public byte[] Bytes { get; private set; } = [];

    public override void Begin() => Bytes = RandomNumberGenerator.GetBytes(Length);
}
