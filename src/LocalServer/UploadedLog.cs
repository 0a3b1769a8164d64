namespace Hufu.LocalServer;

/// <summary>A log that a client has sent in.</summary>
public sealed record UploadedLog(string FileName, string Text, bool IsAutomatic);
