namespace Hufu.LocalServer.Social;

/// <summary>A computer ruler is here again.</summary>
internal readonly record struct CameBack;
