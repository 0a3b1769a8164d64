namespace Hufu.LocalServer.Ground;

/// <summary>Stored data that the servers copy to clients. <see cref="IPushed{TPart}"/> explains how clients receive changes.</summary>
internal interface IPushed
{
    /// <summary>Determines when changes of this data are sent: data with a lower number is sent first. See <see cref="RecordOrder"/>.</summary>
    int Order => RecordOrder.Others;

    void PushSince(Part before);
}

/// <summary>
/// Implement this in a part (a piece of the stored data) if clients keep a copy of it. When a request changes the part, the server automatically
/// sends the changes to the clients, before awards and the reply.
/// </summary>
internal interface IPushed<TPart> : IPushed where TPart : Part
{
    /// <summary>Sends the client what the request has changed in this data. Must not change the data itself.</summary>
    /// <param name="before">The data as it was before the request.</param>
    void Push(TPart before);

    void IPushed.PushSince(Part before) => Push((TPart)before);
}
