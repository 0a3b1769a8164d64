namespace Hufu.LocalServer;

/// <summary>What the servers' own texts are written in: names of realms and strangers, mails, news.</summary>
public enum Language
{
    English,
    Chinese,
}
