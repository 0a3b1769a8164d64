namespace Hufu.LocalServer;

/// <summary>Thrown when the realm's file can't be opened, read or written.</summary>
public sealed class RealmFileException(RealmTrouble trouble, Exception? cause = null) : Exception(trouble.Describe(Language.English), cause)
{
    public RealmTrouble Trouble { get; } = trouble;
}
