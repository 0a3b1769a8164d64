using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>Helper methods for tests of the tutorial.</summary>
internal static class GuidedPlayer
{
    public const string Account = "pupil";

    public const uint Server = 7;

    /// <summary>
    /// Whether the player is free to choose their own commands in the tutorial's lesson about the first mini war. False while the tutorial only
    /// accepts one certain command. Null if the lesson isn't open.
    /// </summary>
    public static bool? CommandsAlone =>
        MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().FirstOrDefault(static page => page.PageName == "TutorialMiniWorldWarBattle") is { } lesson
            ? !lesson.ColliderObject.Active : null;

    /// <summary>Starts the game with a new player who has already completed all lessons of the tutorial before the given one.</summary>
    /// <param name="row">Id of the lesson with which the player begins.</param>
    /// <param name="track">Number of the tutorial's variant.</param>
    /// <param name="capital">Id of the capital of the player's country. 0 for any country.</param>
    public static FollowTheFinger BeginAt(this PlayedGame game, uint row, uint track = 1, uint capital = 0)
    {
        game.World.Arrange(realm =>
        {
            var player = realm.Accounts.Open(Account).CreateRole(Server);
            player.Get<Hufu.LocalServer.Account.GuideBook>().Track = track;
            if (capital > 0)
                player.Report(new GuideRowDone("TutorialBornCity", capital, IsSkipped: false));
            GuideRows.SkipTo(player, row - 1);
            player.Record.Icon = 1;
        });
        game.World.Interference.Configuration["ExamineUseTutorialType"] = track;
        game.Start(Account);
        game.Enter();
        game.Until(static () => MenuManager.Existing?.isPageShowed(PAGE_MAIN) == true);
        return new FollowTheFinger(game);
    }

    /// <summary>
    /// Enters the game one level below the given level and then levels up, so that the features of the given level are new to the player.
    /// </summary>
    public static void EnterAndReach(this PlayedGame game, string account, int level)
    {
        game.World.Arrange(account, ruler =>
        {
            ruler.Record.Level = (uint)level - 1;
            ruler.Record.Exp = 0;
        });
        game.Start(account);
        game.Enter();
        game.UntilMainScreen();
        var experience = new AwardItem { Type = (uint)AwardItemType.EXP, Num = (uint)PlayerLevelUpTable.Instance.findByLevel(level)!.Exp };
        game.World.Arrange(account, ruler => ruler.Give(new Award { Items = { experience } }));
        game.Await(PAGE_BAG_USE_ITEM);
        game.Until(() =>
        {
            game.CloseAll();
            return !PlayerData.Instance.PlayerLevelUped && PlayerData.Instance.FuncOpenData.PeekWaitOpenFunc() == FunctionType.INVALID;
        });
    }

    /// <summary>Restarts the game, or cuts its connection and lets it reconnect.</summary>
    /// <param name="isLink">True to cut the connection.</param>
    public static void Interrupt(this PlayedGame game, bool isLink)
    {
        if (!isLink)
        {
            game.Start(Account);
            game.Enter();
            return;
        }

        game.World.DropClients();
        var notice = Util._T("LOC_NET_CONNECTION_BREAK");
        game.Until(() => PlayedGame.Sees(notice) || LoginUI.Instance is { InfoUI.Active: true });
        if (PlayedGame.Sees(notice))
            game.Tap("ButtonOK");
        game.Forgive("link lost");
    }

    /// <summary>Ends a mini war at once. Otherwise its result would depend on the player's commands.</summary>
    public static void EndMiniWar(this PlayedGame game, bool isWon)
    {
        game.World.Arrange(realm =>
        {
            if (realm.Get<Siege>(WorldData.Instance.WorldWarScene.WorldWarId).Field is not { } field)
                return;
            if (isWon)
                field.Victor = Side.Attacker;
            else
                field.Defeat(field.Agents[0]);
        });
        game.World.Pass(TimeSpan.FromSeconds(2));
    }
}
