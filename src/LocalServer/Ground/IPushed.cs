namespace Hufu.LocalServer.Ground;

/// <summary>
/// Stored data that the server sends to clients when it changes. Don't implement this interface directly: implement <see cref="IPushed{TPart}"/>. The
/// server uses this interface where it doesn't know the type of the data.
/// </summary>
internal interface IPushed
{
    /// <summary>Determines when changes of this data are sent: data with a lower number is sent first. See <see cref="RecordOrder"/>.</summary>
    int Order => RecordOrder.Others;

    /// <summary>
    /// Whether other players see a part of this data. The server then also calls <see cref="PushSince"/> while the data's own player is offline.
    /// </summary>
    bool IsPublic => false;

    void PushSince(Part before);
}

/// <summary>Stored data that clients also have. When the data changes, the server calls <see cref="Push"/> to update the clients.</summary>
internal interface IPushed<TPart> : IPushed where TPart : Part
{
    /// <summary>Tells the client what has changed in this data. This method must not change the data itself.</summary>
    /// <param name="before">The data before the change.</param>
    void Push(TPart before);

    void IPushed.PushSince(Part before) => Push((TPart)before);
}
