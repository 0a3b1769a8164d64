namespace Hufu.Engine;

/// <summary>
/// The module "pb", with which scripts convert messages between Lua tables and bytes. "pb.encode(name, table)" returns the bytes, and
/// "pb.decode(name, bytes)" returns the table.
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
