namespace Hufu.LocalServer.Ground;

/// <summary>
/// The order in which the server sends the messages that a request causes. Messages with the first value below are sent first. Messages with the same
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
