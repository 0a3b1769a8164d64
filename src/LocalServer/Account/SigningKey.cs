using System.Security.Cryptography;

namespace Hufu.LocalServer.Account;

/// <summary>The key for the realm's signatures. It is stored so that a payment signed before a restart can be checked after it.</summary>
internal sealed class SigningKey : RealmPart
{
    private const int Length = 32;

    public byte[] Bytes { get; private set; } = [];

    public override void Begin() => Bytes = RandomNumberGenerator.GetBytes(Length);
}
