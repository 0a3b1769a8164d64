using Google.Protobuf;

namespace Hufu.State.Tests;

/// <summary>A test case for a push, which is a message that the server sends without a request.</summary>
/// <param name="Listen">Subscribes the callback to the event that the push raises. Null if it raises no event.</param>
/// <param name="IsTaken">Checks that the push has updated the client's data.</param>
/// <param name="Before">Messages that the server sends before the push, to prepare the client's data.</param>
public sealed record PushCase(
    MessageId Type, IMessage Body, Action<PlayerData, Action>? Listen, Func<PlayerData, bool> IsTaken, params (MessageId Type, IMessage Body)[] Before);
