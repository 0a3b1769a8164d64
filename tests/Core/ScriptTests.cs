using System.IO.Compression;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

/// <summary>Runs the game's real scripts out of a bundle.</summary>
public sealed class ScriptTests : IDisposable
{
    private readonly GameFolder folder = new();

    public ScriptTests()
    {
        var scripts = Path.Combine(SourceFolder(), "content", "scripts");
        using (var bundle = ZipFile.Open(Path.Combine(Utility.PackageFolder, "lua.bundle"), ZipArchiveMode.Create))
        {
            foreach (var file in Directory.GetFiles(scripts, "*.lua", SearchOption.AllDirectories))
                bundle.CreateEntryFromFile(file, $"{LuaSystem.LUA_DIR}{Path.GetRelativePath(scripts, file).Replace('\\', '/')}.txt");
        }
    }

    public void Dispose()
    {
        AssetBundleManager.UnloadAssetBundle("lua");
        folder.Dispose();
    }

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
        const string script = """
            local pb = require 'pb'
            local award = pb.decode('NetMsg.Award', pb.encode('NetMsg.Award', { items = { { type = 9, num = 5 } } }))
            return award.items[1].num
            """;
        Assert.Equal(5d, LuaSystem.Env.Run(script, "test"));
    }

    private static string SourceFolder()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "Hufu.slnx")))
            folder = folder.Parent;
        return folder.FullName;
    }
}
