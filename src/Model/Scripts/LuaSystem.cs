using Google.Protobuf;
using Google.Protobuf.Reflection;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Scripts;

/// <summary>Runs the game's Lua scripts: the main script, pages and text templates.</summary>
public static class LuaSystem
{
    public const string LUA_DIR = "Assets/lua/";

    /// <summary>The message types that scripts can encode and decode. Created on first use, because this takes time and is rarely needed.</summary>
    private static readonly Lazy<TypeRegistry> messages = new(static () => TypeRegistry.FromFiles(
        NetMsg.NetMsgReflection.Descriptor,
        NetMsg2.NetMsg2Reflection.Descriptor,
        Loginproto.LoginprotoReflection.Descriptor,
        Onlineproto.OnlineReflection.Descriptor));

    private static readonly JsonParser reader = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));
    private static readonly JsonFormatter writer = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));

    /// <summary>
    /// The classes that scripts can access by name. Other projects add their classes with <see cref="Offer"/> before the first script runs.
    /// </summary>
    private static readonly List<Type> offered =
    [
        typeof(Audio), typeof(Const), typeof(Events), typeof(GameApp), typeof(LocalizationManager), typeof(Log), typeof(NetHelper), typeof(PlayerData),
        typeof(ResourceManager), typeof(Timer), typeof(Util),
    ];

    private static readonly Lazy<ScriptState> env = new(Create);

    public static ScriptState Env => env.Value;

    /// <summary>Raised when the main script has run.</summary>
    public static Notice<ScriptState> OnStarted { get; } = new();

    public static void Offer(params ReadOnlySpan<Type> types) => offered.AddRange(types);

    /// <summary>Runs the main script. Called once, after updates were installed.</summary>
    public static void LoadMainScript()
    {
        Env.Run("require 'main'", "chunk");
        OnStarted.Raise(Env);
    }

    /// <summary>Sets whether scripts may replace methods of the program. False restores the original methods.</summary>
    public static void SetHotfixEnabled(bool isEnabled) => SetHotfixEnabled(Env, isEnabled);

    private static void SetHotfixEnabled(ScriptState state, bool isEnabled) => state.Globals["HOTFIX_ENABLE"] = HotPatches.Enabled = isEnabled;

    private static ScriptState Create()
    {
        var state = new ScriptState();
        SetHotfixEnabled(state, BuildConfig.Instance.HotfixEnabled);
        state.Globals["hotfix"] = static (string type, string method, ScriptFunction? function) => HotPatches.Set(FindClass(type), method, function);
        JsonModule.AddTo(state);
        MessageModule.AddTo(
            state,
            static (name, json) => reader.Parse(json, Find(name)).ToByteArray(),
            static (name, bytes) => writer.Format(Find(name).Parser.ParseFrom(bytes)));
        foreach (var type in offered)
            state.Offer(type.Name, type);
        if (BuildConfig.Instance.ExternalLuaEnabled)
            state.AddLoader(LoadExternal);
        state.AddLoader(LoadScript);
        return state;
    }

    /// <summary>Finds a class of the game by its name without the namespace.</summary>
    private static Type FindClass(string name) =>
        AppDomain.CurrentDomain.GetAssemblies()
            .Where(static part => part.GetName().Name is { } file && IsRoom(file))
            .SelectMany(static part => part.GetTypes())
            .FirstOrDefault(type => type.Name == name)
        ?? throw new ArgumentException($"there is no class '{name}'");

    private static bool IsRoom(string file) => file == "Hufu.Model" || file.StartsWith("Hufu.Game", StringComparison.Ordinal)
        || file.StartsWith("Hufu.Pages.", StringComparison.Ordinal);

    private static MessageDescriptor Find(string name) =>
        messages.Value.Find(name) ?? throw new ArgumentException($"there is no message '{name}'");

    private static ScriptSource? LoadScript(string module)
    {
        var path = LUA_DIR + FileOf(module);
        return AssetBundleManager.LoadAsset<string>(Const.AssetBundles.AB_LUA_NAME, path) is { } text ? new ScriptSource(path, text) : null;
    }

    /// <summary>
    /// Loads a script from the developer's folder. Scripts there replace those of the packaged content, so that they can be tried without a build.
    /// </summary>
    private static ScriptSource? LoadExternal(string module)
    {
        var path = Path.Combine(Machine.DataFolder, "_lua", FileOf(module));
        return File.Exists(path) ? new ScriptSource(path, File.ReadAllText(path)) : null;
    }

    private static string FileOf(string module) => module.Replace('.', '/') + ".lua.txt";
}
