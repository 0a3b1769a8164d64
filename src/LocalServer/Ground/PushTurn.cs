namespace Hufu.LocalServer.Ground;

/// <summary>
/// Determines when a message is sent if a request causes several messages. The server sends them in the order of these values. Messages with the same
/// value are sent in the order in which they were created. <c>Records</c> is for messages about changes of saved data, such as the player's heroes.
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
