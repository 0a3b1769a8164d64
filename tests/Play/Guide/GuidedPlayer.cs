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

/// <summary>Begins the guide where a test wants it.</summary>
internal static class GuidedPlayer
{
    public const string Account = "pupil";

    public const uint Server = 7;

    /// <summary>Whether the guide has let go of him in the first mini war; null when it says nothing there.</summary>
    public static bool? CommandsAlone =>
        MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().FirstOrDefault(static page => page.PageName == "TutorialMiniWorldWarBattle") is { } lesson
            ? !lesson.ColliderObject.Active : null;

    /// <summary>Enters with a ruler who has done all rows before one.</summary>
    /// <param name="capital">The city that he has chosen; 0 leaves him with the weakest force.</param>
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

    /// <summary>Enters just below a level and then gains it, so that what it opens is new to him.</summary>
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

    /// <summary>Ends the program and begins it anew, or cuts its link and lets it find the servers again.</summary>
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

    /// <summary>How a mini war ends is up to the player's generalship; here it ends at once.</summary>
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
