namespace Hufu.LocalServer.Ground;

/// <summary>The order on the wire of all that one request causes. Within a turn, messages keep the order in which they were pushed.</summary>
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
