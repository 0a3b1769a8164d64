namespace Hufu.LocalServer;

/// <summary>A log file uploaded by a client.</summary>
public sealed record UploadedLog(string FileName, string Text, bool IsAutomatic);
