using Google.Protobuf;

namespace Hufu.State.Tests;

/// <summary>One push: which event it raises and how the model stands after it.</summary>
/// <param name="Listen">Subscribes the call to the event; null for a push that raises none.</param>
/// <param name="Before">What the server has sent earlier, under the same or another type.</param>
public sealed record PushCase(
    MessageId Type, IMessage Body, Action<PlayerData, Action>? Listen, Func<PlayerData, bool> IsTaken, params (MessageId Type, IMessage Body)[] Before);
