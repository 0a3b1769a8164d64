namespace Hufu.Engine;

/// <summary>A script that can't be read or failed while it ran. The message begins with the script's name and line.</summary>
public sealed class ScriptException(string message, Exception? cause = null) : Exception(message, cause);
