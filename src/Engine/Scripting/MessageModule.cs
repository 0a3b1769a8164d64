namespace Hufu.Engine;

/// <summary>
/// The module "pb" for scripts: "pb.encode(name, table)" returns the bytes of a message, and "pb.decode(name, bytes)" returns its table. The game
/// provides the conversion between the JSON form of a message and its bytes.
/// </summary>
public static class MessageModule
{
    /// <param name="encode">Converts a message to bytes, given its name and JSON form.</param>
    /// <param name="decode">Converts a message to its JSON form, given its name and bytes.</param>
    public static void AddTo(ScriptState state, Func<string, string, byte[]> encode, Func<string, byte[], string> decode)
    {
        var module = state.NewTable();
        module["encode"] = (string name, ScriptTable? fields) => encode(name, JsonModule.Encode(fields ?? state.NewTable()));
        module["decode"] = (string name, byte[] message) => JsonModule.Decode(decode(name, message), state);
        state.AddModule("pb", module);
    }
}
