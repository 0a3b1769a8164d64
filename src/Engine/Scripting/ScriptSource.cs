namespace Hufu.Engine;

/// <summary>Text of a script and the name that its error messages give.</summary>
public sealed record ScriptSource(string Name, string Text);
