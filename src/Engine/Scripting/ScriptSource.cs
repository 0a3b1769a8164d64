namespace Hufu.Engine;

/// <summary>The text of a script and the name that is shown in its error messages.</summary>
public sealed record ScriptSource(string Name, string Text);
