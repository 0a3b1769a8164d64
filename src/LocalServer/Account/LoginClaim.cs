using System.Text.Json;

namespace Hufu.LocalServer.Account;

/// <summary>What a desktop client has the login server sign: who he says he is, and what proves it.</summary>
/// <param name="Account">The account's name.</param>
/// <param name="Key">Made from the password, or from a secret of the client's machine.</param>
/// <param name="IsPassword">The player has typed a password.</param>
/// <param name="House">The <see cref="LocalWorld.HouseKey"/>, where the client runs in one program with the servers.</param>
internal sealed record LoginClaim(string Account = "", string Key = "", bool IsPassword = false, string House = "")
{
    /// <summary>Null for anything else.</summary>
    public static LoginClaim? Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<LoginClaim>(text) is { Account: not null, Key.Length: > 0, House: not null } claim ? claim : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
