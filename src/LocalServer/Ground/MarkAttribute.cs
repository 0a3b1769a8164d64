namespace Hufu.LocalServer.Ground;

/// <summary>Base class for attributes that mark static methods to be found by reflection.</summary>
internal abstract class MarkAttribute : Attribute;
