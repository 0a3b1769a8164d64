namespace Hufu.LocalServer.Net;

/// <summary>Nobody here answers this kind of request.</summary>
internal sealed class NoAnswerException : Exception;
