namespace Hufu.LocalServer.Ground;

/// <summary>
/// The order in which the messages caused by one request are sent. Messages with the same turn keep the order in which they were pushed.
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
