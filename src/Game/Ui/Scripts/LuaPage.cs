using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.Scripts;

/// <summary>
/// A page whose behavior is written in Lua. When a method such as <see cref="_prepare_"/> is called, it calls the Lua function of the same name.
/// </summary>
public sealed class LuaPage : MenuPanel
{
    /// <summary>Key of the field in which the page's Lua table stores this object.</summary>
    private const string PageKey = "__page__";

    /// <summary>Name of the page's Lua class.</summary>
    public string LuaType = "";

    private static ScriptFunction? create;

    private ScriptTable? script;
    private ScriptFunction? update;

    public override bool tryBack() => script?.CallMethod(nameof(tryBack)) is true;

    /// <summary>
    /// Prepares Lua for pages. The Lua function <c>initLuaPageSystem</c> receives the C# methods that Lua pages can call. It returns another
    /// function, which creates the Lua table of a page.
    /// </summary>
    internal static void InitLua(ScriptState state)
    {
        if (state.Globals["initLuaPageSystem"] is not ScriptFunction start)
            return;
        var getter = state.NewTable();
        getter["InitialData"] = static (ScriptTable page) => PageOf(page).InitialData;
        getter[nameof(PageName)] = static (ScriptTable page) => PageOf(page).PageName;
        var host = state.NewTable();
        host["getter"] = getter;
        host["enableInput"] = static (ScriptTable page) => PageOf(page).enableInput();
        host["disableInput"] = static (ScriptTable page) => PageOf(page).disableInput();
        host["setCustomTransition"] = static (ScriptTable page, string name, ScriptFunction play) =>
            PageOf(page).setCustomTransition(name, ended => play.Call(ended));
        host["setAnimationTransition"] = static (ScriptTable page, string name, string clip) =>
            PageOf(page).setAnimationTransition(name, clip);
        host["playAnimationTransition"] = static (ScriptTable page, string clip, ScriptFunction ended) =>
            PageOf(page).playAnimationTransition(clip, () => ended.Call());
        create = start.Call<ScriptFunction>(host);
    }

    protected override void _init_()
    {
        script = create?.Call<ScriptTable>(LuaType, this);
        update = script?["Update"] as ScriptFunction;
        Call(nameof(_init_));
    }

    protected override void _initNet_() => Call(nameof(_initNet_));

    protected override void _release() => Call(nameof(_release));

    protected override void _prepare_() => Call(nameof(_prepare_));

    protected override void _submit_() => Call(nameof(_submit_));

    protected override void _showEnd() => Call(nameof(_showEnd));

    protected override void _restore(ActionResult ended)
    {
        if (script?[nameof(_restore)] is ScriptFunction restore)
            restore.Call(script, ended);
        else
            ended(ActionResultType.SUCCESS);
    }

    protected override void OnUpdate() => update?.Call(script);

    private static LuaPage PageOf(ScriptTable script) => (LuaPage)script[PageKey]!;

    private void Call(string function) => script?.CallMethod(function);
}
