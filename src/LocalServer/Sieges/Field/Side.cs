namespace Hufu.LocalServer.Sieges;

/// <summary>The sides of a siege, with the numbers used in messages.</summary>
internal enum Side
{
    Nobody,
    Attacker,
    Defender,
}
