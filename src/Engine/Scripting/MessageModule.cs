namespace Hufu.Engine;

/// <summary>
/// The scripts' module "pb": "pb.encode(name, table)" gives the bytes of a message, "pb.decode(name, bytes)" its table. The game
/// knows the messages; it turns their JSON form into bytes and back.
/// </summary>
public static class MessageModule
{
    /// <param name="encode">From a message's name and JSON form to its bytes.</param>
    /// <param name="decode">From a message's name and bytes to its JSON form.</param>
    public static void AddTo(ScriptState state, Func<string, string, byte[]> encode, Func<string, byte[], string> decode)
    {
        var module = state.NewTable();
        module["encode"] = (string name, ScriptTable? fields) => encode(name, JsonModule.Encode(fields ?? state.NewTable()));
        module["decode"] = (string name, byte[] message) => JsonModule.Decode(decode(name, message), state);
        state.AddModule("pb", module);
    }
}
