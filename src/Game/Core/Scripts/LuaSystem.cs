/*
 * Builds one Lua state, shared through Env, and connects it to the game. Scripts get a set of C#
 * types as globals, and JSON conversion to and from Protobuf bytes. Modules that scripts require
 * are turned into file paths and read from the Lua bundle, or first from a local folder if the
 * build allows it. LoadMainScript then runs the main module before it hands the same state to
 * LuaPage.
 */
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Runs the game's own scripts: the main script, pages written in Lua and the templates of texts.</summary>
public static class LuaSystem
{
    public const string LUA_DIR = "Assets/lua/";

    private static readonly TypeRegistry messages = TypeRegistry.FromFiles(
        NetMsg.NetMsgReflection.Descriptor,
        NetMsg2.NetMsg2Reflection.Descriptor,
        Loginproto.LoginprotoReflection.Descriptor,
        Onlineproto.OnlineReflection.Descriptor);

    /// <summary>
    /// JSON fields that the message doesn't define are skipped; without this setting, parsing them
    /// would throw.
    /// </summary>
    private static readonly JsonParser reader = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));
    /// <summary>
    /// Keeps field names as the .proto files spell them: hero_id stays hero_id instead of becoming
    /// heroId.
    /// </summary>
    private static readonly JsonFormatter writer = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));

    public static ScriptState Env { get; } = Create();

    /// <summary>Starts the main script; once, when the content is up to date.</summary>
    public static void LoadMainScript()
    {
        Env.Run("require 'main'", "chunk");
        LuaPage.InitLua(Env);
    }

    /// <summary>
    /// Runs once, as the initializer of Env, so the build settings are read only then.
    /// </summary>
    private static ScriptState Create()
    {
        var state = new ScriptState();
        state.Globals["HOTFIX_ENABLE"] = BuildConfig.Instance.HotfixEnabled;
        JsonModule.AddTo(state);
        MessageModule.AddTo(
            state,
            static (name, json) => reader.Parse(json, Find(name)).ToByteArray(),
            static (name, bytes) => writer.Format(Find(name).Parser.ParseFrom(bytes)));
        Offer(state, typeof(Const), typeof(GameApp), typeof(LocalizationManager), typeof(Log), typeof(ResourceManager), typeof(Timer), typeof(Util));
        if (BuildConfig.Instance.ExternalLuaEnabled)
            state.AddLoader(LoadExternal);
        state.AddLoader(LoadScript);
        return state;
    }

    private static void Offer(ScriptState state, params ReadOnlySpan<Type> types)
    {
        foreach (var type in types)
            state.Offer(type.Name, type);
    }

    /// <summary>
    /// Expects the full message name, including its proto package.
    /// </summary>
    private static MessageDescriptor Find(string name) =>
        messages.Find(name) ?? throw new ArgumentException($"there is no message '{name}'");

    private static ScriptSource? LoadScript(string module)
    {
        var path = LUA_DIR + FileOf(module);
        return AssetBundleManager.LoadAsset<string>(Const.AssetBundles.AB_LUA_NAME, path) is { } text ? new ScriptSource(path, text) : null;
    }

    /// <summary>A developer's own folder goes before the content, so that a script can be tried without building anything.</summary>
    private static ScriptSource? LoadExternal(string module)
    {
        var path = Path.Combine(Machine.DataFolder, "_lua", FileOf(module));
        return File.Exists(path) ? new ScriptSource(path, File.ReadAllText(path)) : null;
    }

    /// <summary>
    /// Dots separate folders: "ui.shop" becomes "ui/shop.lua.txt", which LoadScript looks up as
    /// "Assets/lua/ui/shop.lua.txt".
    /// </summary>
    private static string FileOf(string module) => module.Replace('.', '/') + ".lua.txt";
}
