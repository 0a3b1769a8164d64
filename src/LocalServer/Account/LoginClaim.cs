using System.Text.Json;

namespace Hufu.LocalServer.Account;

/// <summary>Credentials that a desktop client sends to the login server: the account and a key that proves ownership.</summary>
/// <param name="Account">The account's name.</param>
/// <param name="Key">Derived from the password or from a secret stored on the client's machine.</param>
/// <param name="IsPassword">Whether the key was derived from a password that the player typed.</param>
/// <param name="House">The <see cref="LocalWorld.HouseKey"/> if the client runs in the same program as the servers, otherwise empty.</param>
internal sealed record LoginClaim(string Account = "", string Key = "", bool IsPassword = false, string House = "")
{
    /// <summary>Parses the credentials from JSON. Returns null if they are incomplete or the text isn't valid JSON.</summary>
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
