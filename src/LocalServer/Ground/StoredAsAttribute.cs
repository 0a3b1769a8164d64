namespace Hufu.LocalServer.Ground;

/// <summary>Gives the old name of a class or field that was renamed in the code, so that existing realm files can still be read.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
internal sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
