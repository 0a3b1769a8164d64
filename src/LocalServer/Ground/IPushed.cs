namespace Hufu.LocalServer.Ground;

/// <summary>A part of which clients keep a copy. <see cref="IPushed{TPart}"/> explains how they receive changes.</summary>
internal interface IPushed
{
    /// <summary>Parts with a lower number are pushed first; see <see cref="RecordOrder"/>.</summary>
    int Order => RecordOrder.Others;

    void PushSince(Part before);
}

/// <summary>A part whose changes are pushed to clients automatically after each request, before awards and the reply.</summary>
internal interface IPushed<TPart> : IPushed where TPart : Part
{
    /// <summary>
    /// Sends the client what has changed since <paramref name="before"/>, the part's state before the request. Must not change the part.
    /// </summary>
    void Push(TPart before);

    void IPushed.PushSince(Part before) => Push((TPart)before);
}
