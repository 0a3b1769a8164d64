using Google.Protobuf;

namespace Hufu.State.Tests;

/// <summary>A push, the event that it raises, and a check of the client's data after it.</summary>
/// <param name="Listen">Subscribes the callback to the event. Null if the push raises no event.</param>
/// <param name="Before">Messages that the server sends first.</param>
public sealed record PushCase(
    MessageId Type, IMessage Body, Action<PlayerData, Action>? Listen, Func<PlayerData, bool> IsTaken, params (MessageId Type, IMessage Body)[] Before);
