namespace Hufu.LocalServer.Sieges;

/// <summary>The sides of a siege, numbered as on the wire.</summary>
internal enum Side
{
    Nobody,
    Attacker,
    Defender,
}
