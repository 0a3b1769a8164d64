using System.Security.Cryptography;

namespace Hufu.LocalServer.Account;

/// <summary>What the realm signs with. It lasts, since a payment may be proven only after the next start.</summary>
internal sealed class SigningKey : RealmPart
{
    private const int Length = 32;

    public byte[] Bytes { get; private set; } = [];

    public override void Begin() => Bytes = RandomNumberGenerator.GetBytes(Length);
}
