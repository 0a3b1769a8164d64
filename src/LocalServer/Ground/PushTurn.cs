namespace Hufu.LocalServer.Ground;

/// <summary>
/// Decides when a message is sent. The server first collects all messages that a request causes. Then it sends them in the order of the values below:
/// first all messages with the first value, then all with the second value, and so on. <c>Records</c> is for messages about changes of saved data,
/// such as the player's heroes.
/// </summary>
internal enum PushTurn
{
    BeforeRecords,
    Records,
    AfterRecords,
    Award,
    AfterAward,
    Reply,
    AfterReply,
}
