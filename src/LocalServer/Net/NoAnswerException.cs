namespace Hufu.LocalServer.Net;

/// <summary>Thrown when a request has no handler.</summary>
internal sealed class NoAnswerException : Exception;
