namespace Hufu.LocalServer;

/// <summary>Language of the texts that the servers write themselves: names of servers and computer players, mails, news.</summary>
public enum Language
{
    English,
    Chinese,
}
