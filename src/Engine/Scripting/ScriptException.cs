namespace Hufu.Engine;

/// <summary>Thrown when a script can't be parsed or fails while running. The message starts with the script's name and line.</summary>
public sealed class ScriptException(string message, Exception? cause = null) : Exception(message, cause);
