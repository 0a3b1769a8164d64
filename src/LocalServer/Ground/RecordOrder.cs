namespace Hufu.LocalServer.Ground;

/// <summary>
/// The order in which changed data is sent to the clients, starting with the lowest number. For example, heroes are sent before teams, because teams
/// contain the ids of heroes.
/// </summary>
internal static class RecordOrder
{
    public const int Heroes = 10;
    public const int Belongings = 20;
    public const int Attributes = 30;
    public const int Ruler = 40;
    public const int Teams = 50;
    public const int Others = 100;
}
