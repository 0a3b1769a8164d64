/*
 * Checks the Lua side of the game: templates with expressions, the main script, pages written in
 * Lua, and C# methods replaced through hotfix. The constructor packs the project's script files
 * into lua.bundle in a temporary package folder, and Dispose unloads that bundle before the folder
 * is deleted. The tests run pieces of Lua in LuaSystem.Env and exchange values with them through
 * its globals or return values.
 */
using System.IO.Compression;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Scripts;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Hufu.Tests.Shared;

namespace Hufu.Core.Tests;

/// <summary>Runs the game's real scripts from a bundle.</summary>
public sealed class ScriptTests : IDisposable
{
    private readonly GameFolder folder = new();

    public ScriptTests()
    {
        var scripts = Path.Combine(ProjectFolder.Path, "content", "scripts");
        // The block closes the archive, which completes the file before a test loads scripts from
        // it.
        using (var bundle = ZipFile.Open(Path.Combine(Utility.PackageFolder, "lua.bundle"), ZipArchiveMode.Create))
        {
            // An entry's name keeps the subfolder, uses forward slashes on each system and gets
            // .txt appended, so pages\Test.lua becomes pages/Test.lua.txt behind LUA_DIR.
            foreach (var file in Directory.GetFiles(scripts, "*.lua", SearchOption.AllDirectories))
                bundle.CreateEntryFromFile(file, $"{LuaSystem.LUA_DIR}{Path.GetRelativePath(scripts, file).Replace('\\', '/')}.txt");
        }

        // When a script uses a message for the first time, the game loads the descriptions of all message types. On a busy machine, this takes longer
        // than the normal time limit for scripts.
        LuaSystem.Env.TimeLimit = TimeSpan.FromMinutes(1);
    }

    public void Dispose()
    {
        AssetBundleManager.UnloadAssetBundle("lua");
        folder.Dispose();
    }

    /// <summary>
    /// With level 1, 300 + 30 * 1 gives 330, 15 + 1.5 gives 16.5, and half of 1 rounds down to 0.
    /// An unknown name becomes nil, and text outside ${} stays as it is. An expression that cannot
    /// be parsed or fails while running empties the whole text, including the word before it.
    /// </summary>
    [Theory]
    [InlineData("deals ${300 + 30 * level}% damage", "deals 330% damage")]
    [InlineData("${15+1.5*level}%, ${math.floor(level / 2)} and ${name}", "16.5%, 0 and nil")]
    [InlineData("plain {0} $5", "plain {0} $5")]
    [InlineData("broken ${level +}", "")]
    [InlineData("broken ${level.x.y}", "")]
    public void Templates_fill_in_their_expressions(string template, string text)
    {
        var values = TemplateEngine.CreateLocal();
        values["level"] = 1;
        Assert.Equal(text, TemplateEngine.Render(template, values));
    }

    [Fact]
    public void The_main_script_offers_pages_and_messages()
    {
        LuaSystem.LoadMainScript();
        Assert.IsType<ScriptFunction>(LuaSystem.Env.Globals["initLuaPageSystem"]);
        // Encoding and decoding by name works only if the descriptions of the message types are
        // loaded. The number comes back as a double, because that is how Lua numbers reach C#
        // here.
        const string script = """
            local pb = require 'pb'
            local award = pb.decode('NetMsg.Award', pb.encode('NetMsg.Award', { items = { { type = 9, num = 5 } } }))
            return award.items[1].num
            """;
        Assert.Equal(5d, LuaSystem.Env.Run(script, "test"));
    }

    [Fact]
    public void A_page_in_Lua_runs_the_functions_of_its_script()
    {
        // The page's script must be in the bundle before any script of this test is loaded.
        AddScript("pages/Test", """
            local Test = {}
            log = ''
            function Test:_init_() log = log .. 'init ' .. self:pageName() end
            function Test:_prepare_() log = log .. ' show ' .. self:initialData() end
            function Test:tryBack() return true end
            function Test:Update() updates = (updates or 0) + 1 end
            return Test
            """);
        LuaSystem.LoadMainScript();
        // The node starts inactive so that the page's name and script are set before it becomes
        // active.
        var page = new Node("page") { Active = false }.Add<LuaPage>();
        page.PageName = "TestPage";
        page.LuaType = "Test";
        page.Node.Active = true;
        page.init();
        page.show(null, useTransition: false, data: 7);
        Frame.Step(0.01);
        // _init_ writes the page's name, _prepare_ appends the 7 passed to show, and the single
        // frame calls Update once.
        Assert.Equal(("init TestPage show 7", 1), (LuaSystem.Env.Globals["log"], LuaSystem.Env.Globals.Get<int>("updates")));
        Assert.True(page.tryBack());
        // Starting from FAIL shows that the callback really ran. The script has no function of its
        // own for restoring, and the page still reports success.
        var restored = ActionResultType.FAIL;
        page.restore(result => restored = result);
        Assert.Equal(ActionResultType.SUCCESS, restored);
        page.Node.DestroyNow();
    }

    [Fact]
    public void The_content_can_mend_methods_of_the_program()
    {
        LuaSystem.Env.Run("hotfix('Util', 'GetNickName', function(name) return name:upper() end)", "test");
        LuaSystem.Env.Run("hotfix('StringParams', 'getParamInt', function(self, name, default) return self:getParam(name, '') .. 5 end)", "test");
        Assert.Equal("CAO", Util.GetNickName("cao"));
        // The replacement joins the texts 1 and 5 to 15, which is a text and not a number. The
        // caller still gets 1, the value in the parameters.
        Assert.Equal(1, new StringParams("a=1").getParamInt("a", 0));
        // Switching hotfixes off bypasses the replacements without forgetting them, so switching
        // them on again needs no script.
        LuaSystem.SetHotfixEnabled(false);
        Assert.Equal("cao", Util.GetNickName("cao"));
        LuaSystem.SetHotfixEnabled(true);
        Assert.Equal("CAO", Util.GetNickName("cao"));
        // Passing nil removes the replacement for good.
        LuaSystem.Env.Run("hotfix('Util', 'GetNickName', nil)", "test");
        Assert.Equal("cao", Util.GetNickName("cao"));
        // Not every class is open to scripts: naming File raises a script error.
        Assert.Throws<ScriptException>(static () => LuaSystem.Env.Run("hotfix('File', 'Delete', print)", "test"));
    }

    /// <summary>
    /// Some classes get extension methods from other projects. Scripts can call and replace these methods as if they belonged to the class.
    /// </summary>
    [Fact]
    public void Scripts_can_call_and_replace_a_class_s_extension_methods()
    {
        // The script gives the enum value by its name, and the call turns it into a GoalType.
        LuaSystem.Env.Run("isImmediate = Util.CheckIsImmediateOpenUI('HERO_LIST_DECOMPOSE')", "test");
        Assert.Equal(true, LuaSystem.Env.Globals["isImmediate"]);
        LuaSystem.Env.Run("hotfix('Util', 'CheckIsImmediateOpenUI', function(goal) return false end)", "test");
        Assert.False(Util.CheckIsImmediateOpenUI(GoalType.HERO_LIST_DECOMPOSE));
        LuaSystem.Env.Run("hotfix('Util', 'CheckIsImmediateOpenUI', nil)", "test");
        Assert.True(Util.CheckIsImmediateOpenUI(GoalType.HERO_LIST_DECOMPOSE));

        var adventures = new AdvantureDataNew();
        // In a replaced instance method, self is the C# object, so the script can set its
        // properties.
        LuaSystem.Env.Run("hotfix('AdvantureDataNew', 'TellOfAward', function(self) self.TargetCityId = 7 end)", "test");
        adventures.TellOfAward();
        Assert.Equal(7, adventures.TargetCityId);
        LuaSystem.Env.Globals["adventures"] = adventures;
        // Setting the property back to 0 first shows that a call from Lua also reaches the
        // replacement.
        LuaSystem.Env.Run("adventures.TargetCityId = 0; adventures:TellOfAward()", "test");
        Assert.Equal(7, adventures.TargetCityId);
        LuaSystem.Env.Run("hotfix('AdvantureDataNew', 'TellOfAward', nil)", "test");
    }

    private static void AddScript(string name, string text)
    {
        // Declarations with using are disposed in reverse order, so the entry is written out
        // before the archive closes.
        using var bundle = ZipFile.Open(Path.Combine(Utility.PackageFolder, "lua.bundle"), ZipArchiveMode.Update);
        using var entry = new StreamWriter(bundle.CreateEntry($"{LuaSystem.LUA_DIR}{name}.lua.txt").Open());
        entry.Write(text);
    }
}
