namespace Hufu.LocalServer.Ground;

/// <summary>
/// Stored data that clients also have. The server uses this interface to handle such data without knowing its type. Classes implement <see
/// cref="IPushed{TPart}"/> instead.
/// </summary>
internal interface IPushed
{
    /// <summary>Determines when changes of this data are sent: data with a lower number is sent first. See <see cref="RecordOrder"/>.</summary>
    int Order => RecordOrder.Others;

    void PushSince(Part before);
}

/// <summary>Stored data that clients also have. When the data changes, the server calls <see cref="Push"/> to update the clients.</summary>
internal interface IPushed<TPart> : IPushed where TPart : Part
{
    /// <summary>Sends the client what the request has changed in this data. Must not change the data itself.</summary>
    /// <param name="before">The data as it was before the request.</param>
    void Push(TPart before);

    void IPushed.PushSince(Part before) => Push((TPart)before);
}
