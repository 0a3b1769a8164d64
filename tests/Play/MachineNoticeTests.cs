using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

public sealed class MachineNoticeTests
{
    private const string File = "~/.local/share/Hufu/realm.db";
    private const string News = "Wei and Shu are at war!";

    [Fact]
    public void Trouble_with_the_saved_realm_is_told_at_the_start_and_in_the_game()
    {
        var language = Environment.GetEnvironmentVariable("HUFU_PICTURES") == "zh" ? Language.Chinese : Language.English;
        var inUse = new RealmTrouble(RealmTroubleKind.InUse, File).Describe(language);
        var setAside = new RealmTrouble(RealmTroubleKind.SetAside, File + ".damaged-2026-03-01-1").Describe(language);
        var full = new RealmTrouble(RealmTroubleKind.DiskFull, File).Describe(language);
        using var game = new PlayedGame();
        var realm = new UsedRealm(inUse);
        MachineNotices.Obstacle = realm;
        MachineNotices.Tell(setAside);
        game.Start(SampleNames.Ruler);
        game.See(inUse);
        game.Tap("YesButtonBg");
        game.Until(() => realm.Tries == 2);
        game.See(inUse);
        PlayedGame.Keep("realm-in-use");
        game.Tap("YesButtonBg");
        game.See(setAside);
        game.Settle();
        PlayedGame.Keep("realm-set-aside");
        game.Tap("YesButtonBg");
        game.Enter();
        game.UntilMainScreen();

        // Show a second message while the page of the first one is still being created. The player must see both, one after the other.
        MenuHelper.ShowMessageBoxInTurn(News);
        for (var reminder = 0; reminder < 3; reminder++)
            MachineNotices.Tell(full);
        game.See(News);
        game.Settle();
        PlayedGame.Escape();
        game.See(full);
        game.Settle();
        PlayedGame.Keep("realm-disk-full");
        PlayedGame.Escape();
        game.Settle();
        Assert.False(PlayedGame.Sees(full));
    }

    /// <summary>Simulates that another program is using the game's save file. The game can open the file at the third attempt.</summary>
    private sealed class UsedRealm(string text) : IStartObstacle
    {
        public int Tries { get; private set; }

        public string? TryClear() => ++Tries < 3 ? text : null;
    }
}
