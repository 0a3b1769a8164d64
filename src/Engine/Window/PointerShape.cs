namespace Hufu.Engine;

public enum PointerShape
{
    Arrow,

    /// <summary>Shown above things that can be clicked.</summary>
    Hand,

    /// <summary>Shown above text fields.</summary>
    Text,
}
