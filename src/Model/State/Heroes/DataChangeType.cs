namespace Hufu.Game.State;

/// <summary>How a push has changed the player's data.</summary>
public enum DataChangeType
{
    TYPE_ADD,
    TYPE_UPDATE,
    TYPE_DELETE,
}
