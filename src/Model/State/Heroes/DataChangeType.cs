namespace Hufu.Game.State;

/// <summary>What a push did to a record.</summary>
public enum DataChangeType
{
    TYPE_ADD,
    TYPE_UPDATE,
    TYPE_DELETE,
}
