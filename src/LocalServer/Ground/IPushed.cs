namespace Hufu.LocalServer.Ground;

/// <summary>A part that clients have a copy of; see <see cref="IPushed{TPart}"/>.</summary>
internal interface IPushed
{
    /// <summary>Parts with a lower number go out first; see <see cref="RecordOrder"/>.</summary>
    int Order => RecordOrder.Others;

    void PushSince(Part before);
}

/// <summary>A part whose changes reach clients by themselves, ahead of awards and replies, whoever has changed it.</summary>
internal interface IPushed<TPart> : IPushed where TPart : Part
{
    /// <summary>Pushes what differs from the part as it was before the request. It changes nothing.</summary>
    void Push(TPart before);

    void IPushed.PushSince(Part before) => Push((TPart)before);
}
