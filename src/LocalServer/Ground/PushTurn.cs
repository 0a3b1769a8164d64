namespace Hufu.LocalServer.Ground;

/// <summary>
/// The order in which the server sends the messages that one request causes. Messages with the same value are sent in the order in which they were
/// created. <c>Records</c> are updates of saved data, such as the player's heroes.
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
