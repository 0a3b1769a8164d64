namespace Hufu.Game.State;

/// <summary>How a message from the server has changed the player's data.</summary>
public enum DataChangeType
{
    TYPE_ADD,
    TYPE_UPDATE,
    TYPE_DELETE,
}
