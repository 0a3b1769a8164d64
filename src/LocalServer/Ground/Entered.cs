namespace Hufu.LocalServer.Ground;

/// <summary>News about a ruler: his client has been given everything. What is pushed now reaches it as soon as it has made its models.</summary>
internal readonly record struct Entered;
